/*
 * Builds the can of whipped cream and, as a component on the carried copy, drives its visible jet.
 * Make adds that component to the pour component's item template, so it must be there before a can
 * is picked up. The jet emits nothing by itself; OnUpdate feeds it while the animator is in the
 * pouring loop.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>The can of whipped cream. As a component of the carried can, it sprays while that is tipped.</summary>
internal sealed class CreamCan : Behaviour, IUpdated
{
    public static readonly PourVessel Vessel = new(
        ContainerType.WhipCreamCan,
        Shakers.WhippedCream,
        PourStyle.Spray,
        Mark: null
    );

    [Persistent]
    public ParticleSystem? Jet { get; set; }

    /// <summary>It stands on its origin.</summary>
    public static SceneObject Make()
    {
        var can = Vessel.Make();
        can.Add(new PourCreamComponent { Speed = CreamModel.Spray });
        var drag = can.Get<DragComponent>()!;
        CondimentBox.AimAtGlass(drag);
        can.Get<HoversOverGlass>()!.Height = .285f;
        var carried = can.Get<PourComponent>()!.ItemTemplate!;
        carried.Add(new CreamCan { Jet = AddJet(carried) });
        // The can's own origin is at half its height, so a stand is put round it and the can
        // raised by that much, which brings its foot to the stand's origin.
        var stand = new SceneObject("CreamCan");
        can.SetParent(stand, keepWorldPose: false);
        can.Transform.LocalPosition = new(0, Vessel.HalfHeight, 0);
        return stand;
    }

    /// <summary>
    /// Three particles come with each update, so the density follows the update rate: at 60 a
    /// second that is 180, of which about 25 are alive at once with a lifetime of .14.
    /// </summary>
    public void OnUpdate()
    {
        if (Get<Animator>()!.State(0) == PourableItemStates.Loop)
            Jet!.Emit(3);
    }

    private static ParticleSystem AddJet(SceneObject carried)
    {
        var jet = new SceneObject("Jet", carried);
        jet.Transform.LocalEulerAngles = new(90, 0, 0);
        return jet.Add(
            new ParticleSystem
            {
                EmissionRate = 0,
                EmissionShape =
                {
                    Kind = EmissionKind.Cone,
                    Radius = .002f,
                    Angle = 7,
                },
                StartLifetime = .14f,
                StartSpeed = (.3f, .6f),
                StartSize = (.012f, .02f),
                SizeOverLifetime = [.5f, 1, 1.2f],
                StartColor = Color.Hex(Palette.White),
                SharedMaterial = MarkPictures.Dab,
            }
        );
    }
}
