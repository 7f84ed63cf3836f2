/*
 * Checks the cast's models: faces that open and shut, size and triangle counts, and bounds that
 * follow a copy's own joints. Each test builds and disposes a host of its own and registers the
 * content before it makes a character. Where a pose or a moved joint matters, the host ticks
 * before anything is measured.
 */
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
            Cast.Everyone.First(model => model.Name == name).Make()
        );
        var head = character.FindDeep("Head")!;
        // Depth in the world, where a larger z lies further to the front. It looks the joint up
        // anew on each call, so it gives the place after the latest tick.
        float Front(string joint) => head.FindDeep(joint)!.Transform.Position.Z;

        // Taken before there is an animator, as the resting face. The lips' depth is kept to show
        // later that opening the mouth leaves their anchor in place.
        var (lips, smile, mouth) = (Front("LipsAnchor"), Front("Smile"), Front("Mouth"));
        Assert.True(mouth < smile, "the open mouth waits behind the smile");

        // A controller with a single state holds blink and mouth fully at 1, so no transition or
        // other clip disturbs the measured pose.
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
        // A shut eye shows in two ways: the left lid has come to the eye's depth, and the right
        // eye is flattened to a tenth of its height or less.
        Assert.Equal(Front("LeftEye"), Front("LeftLid"), .001f);
        Assert.Equal(lips, Front("LipsAnchor"));
        Assert.InRange(head.FindDeep("RightEye")!.Transform.LocalScale.Y, 0, .1f);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_character_is_about_a_metre_tall_and_cheap_to_draw(string name)
    {
        using var host = new GameHost();
        GameStart.Prepare(host.World, AllContent.Register);
        var character = Cast.Everyone.First(model => model.Name == name).Make();
        // Inactive pieces count too, so hidden ones can't slip past the limits on size and cost.
        var shown = character.GetAllInChildren<Renderer>(includeInactive: true).ToArray();
        var box = shown.Select(piece => piece.Bounds).Aggregate((all, piece) => all.Enclose(piece));
        Assert.Equal(0, box.Min.Y, .02f);
        Assert.InRange(box.Max.Y, .85f, 1.25f);
        Assert.InRange(shown.Length, 1, 3);
        Assert.InRange(shown.Sum(piece => piece.Shape!.Triangles.Length / 3), 10_000, 25_000);
        // A piece without a coarse form counts with its full shape.
        Assert.InRange(
            shown.Sum(piece => (piece.Shape!.Coarse ?? piece.Shape).Triangles.Length / 3),
            4_000,
            15_000
        );
    }

    [Fact]
    public void A_copy_is_drawn_where_its_own_joints_are()
    {
        using var host = new GameHost();
        AllContent.BeginWithoutScenes(host.World);
        // The copy is what gets moved, not the loaded resource.
        var pim = host.World.Scenes.Active.Add(
            host.World.Resources.Load<SceneObject>("Characters/Pim")!.Copy()
        );
        pim.Transform.Position = new(5, 0, 0);
        host.Tick(1);
        var renderer = pim.Get<JointedRenderer>()!;
        // With the copy at x = 5 its left edge must lie within half a metre below that. Bounds
        // taken from joints left at the origin would lie near 0.
        Assert.InRange(renderer.Bounds.Min.X, 4.5f, 5);

        var tail = pim.FindDeep("Tail")!;
        var back = renderer.Bounds.Min.Z;
        // The tail reaches furthest back, so without it the smallest z has to rise by more than 5
        // cm.
        tail.SetActive(false);
        host.Tick(1);
        Assert.True(renderer.Bounds.Min.Z > back + .05f, "an inactive joint shows nothing");
    }
}
