/*
 * Stages a meal for two guests in the loaded dining room. Prepare builds the characters, the spoon
 * and the bite ahead of time; Build then sets up the view, the light, the spoon and the seats. It
 * ends by handing guests, seats and spoon to a MealForTwo, which runs the performance from there.
 */
using Saucepan.Content.Dining;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>
/// Two guests come in, sit down, follow a spoon with their eyes, eat, wave, laugh, dislike the next bite and leave: all
/// through their controllers, over and over.
/// </summary>
public static class GuestSample
{
    private static readonly CharacterModel[] Guests = [Pim.Model, Tumbo.Model];

    private static readonly Lazy<Mesh> Bite = new(() => Fruits.Strawberry().Build("bite", .045f));

    public static readonly SceneDefinition Definition = new("Samples/Guests", Build, Prepare);

    private static void Prepare()
    {
        // The models are prepared side by side, so one model's Prepare must not depend on the
        // other's having finished.
        Parallel.ForEach(Guests, guest => guest.Prepare());
        Spoons.SauceSpoon.Prepare();
        _ = Bite.Value;
    }

    private static void Build(Scene scene)
    {
        World.Current.Scenes.Load(House.Dining);
        World.Current.Scenes.Load(House.Street);
        DiningEntrance.Build(scene);
        // Takes the table viewpoint from the shared list, so the sample follows changes to it.
        // First throws if no viewpoint has that tag.
        var view = Viewpoints.Dining.First(v => v.Tag == CameraTargetTag.Table);
        var eye = scene.Add("Eye");
        eye.Transform.Position = view.Eye;
        eye.Transform.Rotation = view.Rotation;
        eye.Add(new Camera { Background = Color.Hex("FFECD2"), FieldOfView = 29 });
        var sun = scene.Add("Sun");
        sun.Transform.Rotation = Turn.Look(-new Vector3(.42f, .66f, .62f));
        sun.Add<Light>();

        var spoon = Spoons.SauceSpoon.Make(scene, default);
        // Reads from right to left: the spoon is first rolled by 25 about Z and then turned by 127
        // about Y.
        spoon.Transform.Rotation = Turn.Euler(0, 127, 0) * Turn.Euler(0, 0, 25);
        spoon.Transform.LocalScale = new(1.7f);
        // As a child of the spoon, the bite follows it and takes on its scale: the offset of .016
        // becomes .016 * 1.7 = .0272 in the room.
        var bite = new SceneObject("Bite", spoon);
        bite.Transform.LocalPosition = new(0, .016f, 0);
        bite.Add(new MeshRenderer { SharedMesh = Bite.Value });
        var director = scene.Add("Director");
        // The lists are filled on the spot, so both guests and both seats are in the scene before
        // the director is added.
        director.Add(
            new MealForTwo
            {
                Guests = [.. Guests.Select(guest => Invite(scene, guest))],
                Seats = [Seat(scene, 0), Seat(scene, 1)],
                Spoon = spoon.Transform,
            }
        );
    }

    private static Animator Invite(Scene scene, CharacterModel model)
    {
        // The object's name picks the controller: a guest named "Pim" loads
        // "RuntimeControllers/PimMainAnimator". Renaming a model therefore needs a controller
        // under the new name.
        var guest = scene.Add(model.Make());
        return guest.Add(
            new Animator
            {
                Controller = World.Current.Resources.Load<AnimatorController>(
                    $"RuntimeControllers/{guest.Name}MainAnimator"
                ),
            }
        );
    }

    /// <summary>Where the dining room's chairs stand.</summary>
    private static Transform Seat(Scene scene, int number)
    {
        var seat = scene.Add("Seat").Transform;
        DiningRoom.PutOnSeat(seat, number);
        return seat;
    }
}
