using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Samples;

/// <summary>Everyone side by side, with every expression a face can make, to judge them by.</summary>
public static class CastSample
{
    private const float Distance = .62f;

    private static readonly Lazy<Mesh> Stool = new(() =>
        new MeshBuilder("stool")
            .Add(
                Part.Lathe(.02f, 32, new(0, 0), new(.17f, 0), new(.17f, .32f), new(0, .32f))
                    .Painted("E9B67A")
            )
            .Build()
    );

    private static readonly Clip[] Poses =
    [
        new Clip("Wave", 0).Pose(p =>
        {
            p.Move("LeftHand", .10f, .22f, .06f);
            p.Turn("Head", 0, 0, -8);
            p.OpenMouth(.7f);
        }),
        new Clip("Laugh", 0).Pose(p =>
        {
            p.Blink(1);
            p.OpenMouth(1);
            p.Turn("Head", -10, 0, 0);
            p.Move("LeftHand", -.10f, .06f, .10f);
            p.Move("RightHand", .10f, .06f, .10f);
        }),
        new Clip("Sleep", 0).Pose(p =>
        {
            p.Blink(1);
            p.Turn("Head", 10, 0, 12);
        }),
        new Clip("Sit", 0).Pose(p =>
        {
            Sit(p);
            p.OpenMouth(.9f);
            p.Move("RightHand", .04f, .10f, .16f);
        }),
        new Clip("Think", 0).Pose(p =>
        {
            Sit(p);
            p.Turn("Head", 0, -20, 8);
            p.Move("LeftHand", -.12f, .12f, .14f);
        }),
    ];

    public static readonly SceneDefinition Definition = new("Samples/Cast", Build, Prepare);

    private static void Sit(Poser p)
    {
        p.Move("Hips", 0, .17f, 0);
        p.Move("LeftFoot", .01f, .07f, .25f);
        p.Move("RightFoot", -.01f, .07f, .25f);
    }

    private static void Prepare()
    {
        Cast.Prepare();
        _ = Stool.Value;
    }

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 1.35f, 5), new(0, .50f, 0), 25);
        for (var i = 0; i < Cast.Everyone.Count; i++)
        {
            var pose = Poses[i];
            var place = new Vector3(
                (i - (Cast.Everyone.Count - 1) / 2f) * Distance,
                0,
                i % 2 * -.25f
            );
            var controller = new AnimatorController(pose.Name);
            controller.Layer("Base Layer").State(pose.Name, pose);
            var character = scene.Add(Cast.Everyone[i].Make());
            character.Transform.LocalPosition = place;
            character.Add(new Animator { Controller = controller });
            if (pose.Name is "Sit" or "Think")
                Studio.Show(scene, Stool.Value, place);
        }
    }
}
