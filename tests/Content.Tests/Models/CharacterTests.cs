using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game;

namespace Saucepan.Content.Tests.Models;

public class CharacterTests
{
    public static TheoryData<string> Names => new(Cast.Everyone.Select(model => model.Name));

    [Theory]
    [MemberData(nameof(Names))]
    public void Mouth_and_eyes_open_and_shut(string name)
    {
        using var host = new GameHost();
        AllContent.BeginWithoutScenes(host.World);
        var character = host.World.Scenes.Active.Add(
            host.World.Resources.Load<SceneObject>($"Characters/{name}")!.Copy()
        );
        var head = character.FindDeep("Head")!;
        float Front(string joint) => head.FindDeep(joint)!.Get<MeshRenderer>()!.Bounds.Max.Z;

        var (eye, smile, mouth) = (Front("LeftEye"), Front("Smile"), Front("Mouth"));
        Assert.True(mouth < smile, "the open mouth waits behind the smile");

        var controller = new AnimatorController("Face");
        controller
            .Layer("Base Layer")
            .State(
                "Yawn",
                new Clip("Yawn", 0).Pose(p =>
                {
                    p.Blink(1);
                    p.OpenMouth(1);
                })
            );
        character.Add(new Animator { Controller = controller });
        host.Tick(2);

        Assert.True(Front("Mouth") > Front("Smile"), "the open mouth takes the smile's place");
        Assert.True(Front("LeftEye") < eye, "the eye sinks in");
        Assert.InRange(head.FindDeep("RightEye")!.Transform.LocalScale.Y, 0, .1f);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_character_stands_on_the_floor_about_a_metre_tall(string name)
    {
        using var host = new GameHost();
        GameStart.Prepare(host.World, AllContent.Register);
        var character = Cast.Everyone.First(model => model.Name == name).Make();
        var box = default(Bounds?);
        var triangles = 0;
        foreach (var shown in character.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            box = box?.Enclose(shown.Bounds) ?? shown.Bounds;
            triangles += shown.Shape!.Triangles.Length / 3;
        }
        Assert.Equal(0, box!.Value.Min.Y, .012f);
        Assert.InRange(box.Value.Max.Y, .85f, 1.25f);
        Assert.InRange(triangles, 15_000, 44_000);
    }
}
