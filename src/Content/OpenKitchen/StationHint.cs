using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.OpenKitchen;

/// <summary>
/// The little joke with which a station invites the child at the overview. It has an animator of its own, because the
/// hint cycle switches animators off. The clip begins and ends at rest.
/// </summary>
/// <param name="at">Relative to the station.</param>
internal sealed class StationHint(Vector3 at, Clip clip)
{
    /// <summary>The joint whose moves and turns go to what <see cref="FindThings"/> finds.</summary>
    public const string Thing = "HintedThing";

    private readonly AnimatorController controller = MakeController(clip);

    /// <summary>Seen only while the hint plays. Its pieces are joints of the clip.</summary>
    public Prop? Props { get; init; }

    /// <summary>Asked each time the hint plays, with the hint's object. All turn about the first.</summary>
    public Func<SceneObject, SceneObject[]>? FindThings { get; init; }

    public void Build(Scene scene, CameraTargetTag tag, Vector3 place)
    {
        var hint = new SceneObject($"{tag}Hint");
        hint.Transform.Position = place + at;
        Props?.Make().SetParent(hint, keepWorldPose: false);
        var props = hint.GetAllInChildren<Renderer>(includeInactive: true).ToArray();
        foreach (var prop in props)
        {
            prop.SceneObject.Layer = Layers.Find("OpenKitchenHint");
            (prop.Enabled, prop.CastsShadow) = (false, false);
        }
        hint.Add(new OpenKitchenHintComponent { Tag = tag });
        hint.Add(
            new HintPlayer
            {
                Animator = hint.Add(new Animator { Controller = controller }),
                Joint = new SceneObject(Thing, hint).Transform,
                Props = props,
                FindThings = FindThings,
            }
        );
        hint.Add<EntityBehaviour>();
        scene.Add(hint);
    }

    private static AnimatorController MakeController(Clip clip)
    {
        var controller = new AnimatorController(clip.Name);
        var layer = controller.Layer(OpenKitchenHintStates.OpenKitchenHintLayerName);
        var disabled = layer.State("Disabled");
        layer.State("Enabling", clip).To(layer.State("Enabled")).Blending(0);
        layer.State("Disabling", new Clip("Rest", .1f)).To(disabled).Blending(0);
        return controller;
    }
}
