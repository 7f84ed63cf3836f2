/*
 * Assembles the rewards of the dining room. Build creates the score panel, the stars on the sign
 * and the mascot, then one object with the systems that pay out and award stars. The order matters
 * for the mascot, since StarAwardSystem needs its anchor. AddHearts stands apart: it is called for
 * a seat and returns the emitter for the caller to use.
 */
using Saucepan.Content.Dining.Mascot;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dining.Mascot;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dining.Stars;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Dining.Rewards;

/// <summary>What a meal brings: hearts, coins, stars, and a better dressed mascot.</summary>
internal static class RewardRules
{
    /// <param name="targets">The camera's targets, by name below one object.</param>
    public static void Build(Scene scene, SceneObject targets)
    {
        RewardPanel.Build(scene);
        AddSignStars(scene);
        var moku = MokuTemplate.Build(scene);
        var systems = scene.Add("RewardSystems");
        systems.Add<CustomerPaymentSystem>();
        systems.Add<AwardStarFXSystem>();
        systems.Add<AwardStarUniformSystem>();
        systems.Add<MokuSystem>();
        // The scene must already have its CameraRig, and the targets must include one for the star
        // award and one for the table. The camera is found even while it is switched off.
        systems.Add(
            new StarAwardSystem
            {
                MainCamera = scene
                    .Find("CameraRig")!
                    .GetInChildren<CameraComponent>(includeInactive: true),
                StarAwardTarget = Target(CameraTargetTag.StarAward),
                TableTarget = Target(CameraTargetTag.Table),
                MokuStarAwardTransform = moku.Default.Anchor,
            }
        );

        // A target is found by its tag's text, so the objects below targets must be named exactly
        // so.
        CameraTarget Target(CameraTargetTag tag) =>
            targets.Find(tag.AsString())!.Get<CameraTarget>()!;
    }

    /// <summary>They rise between the guest's head and the table's middle. The scoring sets how many.</summary>
    public static ParticleSystem AddHearts(SceneObject seat)
    {
        // With an emission rate of 0 nothing rises by itself; hearts appear when they are asked
        // for. They start .78 above the seat and .52 in front of it, and drift mostly upwards and
        // a little forwards.
        var hearts = seat.AddSpray(
            "heart",
            new(0, .78f, .52f),
            new(0, 1, .25f),
            22,
            new()
            {
                Duration = 1.2f,
                EmissionRate = 0,
                StartLifetime = 1.7f,
                StartSpeed = .38f,
                StartSize = .16f,
                StartRotation = (-14, 14),
                Gravity = .15f,
                SortingOrder = 2,
            }
        );
        hearts.SceneObject.Name = "Hearts";
        return hearts;
    }

    /// <summary>The sign itself comes and goes with the room.</summary>
    private static void AddSignStars(Scene scene)
    {
        // An object of its own at the sign's place, so the star display can have its animator and
        // component apart from the sign.
        var sign = scene.Add("SignStars");
        sign.Transform.Position = FloorPlan.StarSign;
        StarDisplay.Build(
            sign,
            AwardProgress.StarHit,
            index =>
            {
                var star = Stars.Golden.Make();
                star.SetParent(sign, keepWorldPose: false);
                // 2 cm in front of the socket, so the gold does not sink into the sign.
                star.Transform.LocalPosition = Stars.Socket(index) + new Vector3(0, 0, .02f);
                return star;
            }
        );
    }
}
