/*
 * Sets up one sun and five places that each hold a rotation and the viewpoints it serves. The sun
 * takes its first rotation directly from one of them; LightTransitionSystem is given the sun's
 * entity for the changes after that.
 */
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Cameras;

/// <summary>The sun, and where it stands for each viewpoint: always on the side that tall furniture doesn't shade.</summary>
internal static class Sunlight
{
    private static readonly SequenceDelegate Wander = new LightTweenSequence { Name = "Wander" };

    public static void Build(Scene scene, CameraTargetTag first = Overview)
    {
        var sun = scene.Add("Sun");
        sun.Add<Light>();
        var light = sun.Add<EntityBehaviour>();
        LightTarget[] places =
        [
            Add(scene, "Noon", new(.34f, .80f, .58f), Overview, Slice, Recipe, Sink, Barbecue),
            Add(scene, "FromTheLeft", new(-.3f, .78f, .62f), Stove, TrashBin),
            Add(scene, "FromTheRight", new(.46f, .70f, .66f), Blender),
            Add(scene, "FromTheFront", new(.04f, .66f, .75f), Fridge, Oven),
            Add(scene, "Afternoon", new(.42f, .66f, .62f), Table, Feeding, Cleaning, StarAward),
        ];
        // The first place whose mask contains the starting viewpoint wins: Overview gives Noon. A
        // viewpoint that is in none of the lists makes First throw, so a new starting view needs a
        // place here.
        sun.Transform.Rotation = places
            .First(place => place.CameraTargetTag.Contains(first))
            .Transform.Rotation;
        scene.Add("LightSystem").Add(new LightTransitionSystem { DirectionalLight = light });
    }

    /// <param name="at">Where the sun is seen from the house.</param>
    private static LightTarget Add(
        Scene scene,
        string name,
        Vector3 at,
        params ReadOnlySpan<CameraTargetTag> viewpoints
    )
    {
        var place = scene.Add(name);
        // The vector points from the house to the sun, but light travels the other way, hence the
        // minus: Noon shines along (-.34, -.80, -.58), downwards.
        place.Transform.Rotation = Turn.Look(-at);
        place.Add<EntityBehaviour>();
        return place.Add(
            new LightTarget
            {
                CameraTargetTag = LightTarget.MaskOf(viewpoints),
                SequenceDelegate = Wander,
            }
        );
    }
}
