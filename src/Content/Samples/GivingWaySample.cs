/*
 * Lets two guests walk between two spots in the dining room without end. Build loads the rooms,
 * sets up light and camera, puts a flower pot in the way and invites the guests, each with a
 * navigation agent on the shared Floor. Crossing then drives them: OnStart gives out the targets,
 * and OnUpdate reports arrival and walking, and swaps the targets once both guests are there.
 */
using Saucepan.Content.Cameras;
using Saucepan.Content.Dining;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Navigation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>
/// Two guests change sides in the dining room, over and over. They find their own way round the table and a flower pot,
/// and where they meet, Tumbo waits and Pim steps aside.
/// </summary>
public static class GivingWaySample
{
    public static readonly SceneDefinition Definition = new(
        "Samples/GivingWay",
        Build,
        Visits.Prepare
    );

    /// <summary>Left of the table, in front of it, and right of it.</summary>
    private static readonly NavigationFloor Floor = new(
        NavigationFloor.Rectangle(-9.8f, -.9f, -8.45f, 1.8f),
        NavigationFloor.Rectangle(-9.8f, 1, -4.6f, 1.8f),
        NavigationFloor.Rectangle(-5.95f, -.1f, -4.6f, 1.8f)
    );

    private static readonly Prop Pot = new("FlowerPot", () => Greenery.Plant(.55f, Palette.Coral));

    private static void Build(Scene scene)
    {
        World.Current.Scenes.Load(House.Dining);
        World.Current.Scenes.Load(House.Street);
        DiningEntrance.Build(scene);
        Sunlight.Build(scene, CameraTargetTag.Table);
        var eye = scene.Add("Eye");
        eye.Transform.Position = FloorPlan.Table + new Vector3(0, 2.2f, 5.3f);
        eye.Transform.Rotation = Turn.LookCamera(
            FloorPlan.Table + new Vector3(0, .93f, .3f) - eye.Transform.Position
        );
        eye.Add(new Camera { Background = Color.Hex("FFECD2"), Far = 14 });

        // The pot stands in the left arm of the floor. With its radius of .2 it leaves .75 free on
        // its left but .2 on its right, and a guest is .52 wide, so the way past is on the left.
        var pot = Pot.Make(scene, new(-8.85f, 0, .3f));
        pot.Layer = Layers.Find("NavMesh");
        pot.Add(new NavigationObstacle { Radius = .2f });
        pot.Add(
            new BoxCollider
            {
                Center = new(0, .2f, 0),
                Size = new(.4f),
                IsTrigger = true,
            }
        );

        // Both spots must lie on Floor, one in each side arm. They serve as starting places and as
        // targets.
        var (left, right) = (scene.Add("LeftSide").Transform, scene.Add("RightSide").Transform);
        (left.Position, right.Position) = (new(-9.3f, 0, -.6f), new(-5.1f, 0, .2f));
        scene.Add("Avoidance").Add<WalkingAvoidanceSystem>();
        // Guests and targets are paired by position in the arrays: Pim starts on the left and goes
        // right first, Tumbo the other way round.
        scene
            .Add("Crossing")
            .Add(
                new Crossing(
                    [Invite(scene, "Pim", left, 50), Invite(scene, "Tumbo", right, 30)],
                    [right, left]
                )
            );
    }

    private static NavigationAgent Invite(Scene scene, string name, Transform start, int priority)
    {
        // The copy gets its place and components before it joins the scene. The character must
        // carry a WalkerComponent, since its speed is read here.
        var guest = World.Current.Resources.Load<SceneObject>($"Characters/{name}")!.Copy();
        guest.Transform.Position = start.Position;
        guest.Add<WalkerAvoidanceComponent>();
        var agent = guest.Add(
            new NavigationAgent
            {
                Floor = Floor,
                Radius = .26f,
                Speed = guest.Get<WalkerComponent>()!.MovementSpeed,
                AvoidancePriority = priority,
            }
        );
        scene.Add(guest);
        return agent;
    }

    /// <summary>Hands out the targets, and swaps them when both have arrived.</summary>
    private sealed class Crossing(NavigationAgent[] guests, Transform[] targets)
        : Behaviour,
            IUpdated
    {
        /// <summary>
        /// Relies on OnStart having set each walker's target, which is read here without a null
        /// check.
        /// </summary>
        public void OnUpdate()
        {
            var haveAllArrived = true;
            foreach (var guest in guests)
            {
                var walker = guest.Get<WalkerComponent>()!;
                var left = Vector3.Distance(
                    guest.Transform.Position,
                    walker.Target.Value!.Position
                );
                // Stores this guest's arrival and folds it into the common result. The loop has no
                // early exit, so the second guest's state and animation are updated even while the
                // first is still under way.
                haveAllArrived &= walker.HasArrived.Value = left < .1f;
                guest
                    .Get<Animator>()!
                    .SetBool(AnimatorParameters.Walking, guest.Velocity.Length() > .1f);
            }
            if (!haveAllArrived)
                return;
            // Reverses the array in place, so the OnStart call that follows pairs each guest with
            // the other spot. The next update measures the new distances and takes back
            // HasArrived.
            Array.Reverse(targets);
            OnStart();
        }

        protected override void OnStart()
        {
            foreach (var (guest, target) in guests.Zip(targets))
            {
                guest.Get<WalkerComponent>()!.Target.Value = target;
                guest.Destination = target.Position;
            }
        }
    }
}
