/*
 * Places the whole cast in one staggered row before a fixed camera and gives each character a pose
 * of its own. Build pairs characters and poses by index and wraps each pose in an animator
 * controller with a single state, so nothing leads from one pose to another.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Samples;

/// <summary>Everyone side by side, with every expression a face can make, to judge them by.</summary>
public static class CastSample
{
    private const float Distance = .62f;

    /// <summary>
    /// Taken by the index of the character in Cast.Everyone, so there must be at least as many
    /// poses as characters; a further character without a pose would make Build fail.
    /// </summary>
    private static readonly Clip[] Poses =
    [
        new Clip("Wave", 0).Pose(p =>
        {
            p.Move("LeftHand", .10f, .22f, .06f);
            p.Turn("Head", 0, 0, -8);
            p.OpenMouth(1);
        }),
        new Clip("Laugh", 0).Pose(p =>
        {
            p.Beam(1);
            p.Brows(1);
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
        new Clip("Cheer", 0).Pose(p =>
        {
            p.Move("Hips", 0, .05f, 0);
            p.Move("LeftHand", .08f, .30f, .04f);
            p.Move("RightHand", -.08f, .30f, .04f);
            p.Turn("LeftFoot", 25, 0, 0);
            p.Brows(0, worry: 1);
            p.StickOutTongue(1);
            p.OpenMouth(1);
        }),
        new Clip("Invite", 0).Pose(p =>
        {
            p.Turn("Head", 0, -14, 8);
            p.Move("RightHand", -.10f, .12f, .14f);
        }),
    ];

    public static readonly SceneDefinition Definition = new("Samples/Cast", Build, Cast.Prepare);

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 1.2f, 5), new(0, .47f, 0), 23.5f);
        for (var i = 0; i < Cast.Everyone.Count; i++)
        {
            var pose = Poses[i];
            // Centres the row on x = 0: five characters stand at -1.24, -.62, 0, .62 and 1.24.
            // Those with an odd index step back by .25, away from the camera at z = 5.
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
        }
    }
}
