/*
 * Takes every SceneObject in the resources, except those under Kernel/, through making, ticking,
 * copying, writing, restoring and destroying, in a kitchen with a pizza on order. Live does this
 * for one template with the help of the other methods. What goes wrong is gathered in a shared
 * list instead of thrown, so a single run reports on all templates. The current path must be set
 * before Live, because the messages begin with it.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Templates;

/// <summary>Everything that the game makes copies of lives through a whole life in a kitchen where something is cooked.</summary>
public sealed partial class TemplateTests : IDisposable
{
    // The views belong to the objects; their texts are about the things themselves.
    private static readonly Type[] NotStored = [typeof(ViewComponent)];

    private readonly Playthrough play = new();
    private readonly List<string> faults = [];
    private string template = "";

    public void Dispose() => play.Dispose();

    [Fact]
    public void Every_template_is_made_ticked_copied_written_restored_and_destroyed()
    {
        play.ComeIn();
        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        // The sauces' drops are still being made for a moment.
        play.Child.Wait(3);
        var resources = play.World.Resources;
        foreach (var path in resources.PathsOf<SceneObject>())
        {
            // Systems: the game has each of them once.
            if (path.StartsWith("Kernel/", StringComparison.Ordinal))
                continue;
            template = path;
            Live(resources.Load<SceneObject>(path)!);
            // Taken after each template, so that faults of the game itself are listed under the
            // path that was live at the time.
            faults.AddRange(play.TakeFaults().Select(fault => $"{path}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private void Live(SceneObject model)
    {
        LookForMissingParts(model);
        // Counted before the first copy is made, as the number to which the scenes must return at
        // the end.
        var others = CountObjects();
        var thing = Make(model);
        play.Child.Wait(0.5);
        // One copy is made from the thing that has already lived for half a second, the other from
        // the untouched model, which is then restored from the thing's text.
        var twin = Make(thing);
        var fresh = Make(model);
        if (thing.Get<EntityBehaviour>()?.Entity is { } entity)
        {
            // Nothing ticks between making the copies and writing them, so the thing cannot move
            // on while it is compared.
            var text = Write(entity);
            Expect(WithoutReferences(text), WithoutReferences(Write(EntityOf(twin))), "copied");
            // Compared with its references, unlike the copy, since restoring must bring back the
            // very numbers in the text.
            Expect(text, Write(EntityOf(fresh).Deserialize(text)), "restored");
        }
        play.Child.Wait(0.1);
        thing.Destroy();
        twin.Destroy();
        fresh.Destroy();
        play.Child.Wait(0.1);
        // A leftover object shows as a higher count, such as "121 objects" for "120 objects".
        Expect($"{others} objects", $"{CountObjects()} objects", "destroyed");
    }

    private SceneObject Make(SceneObject original)
    {
        var thing = play.Resolve<TemplateFactory>().Instantiate(original);
        // All stand at the same place, so their texts cannot differ by position.
        thing.Transform.Position = new(0, 1.2f, 0);
        return thing;
    }

    private int CountObjects() => play.World.Scenes.All<Transform>(includeInactive: true).Count;

    private void LookForMissingParts(SceneObject model)
    {
        foreach (var part in model.GetAllInChildren<Component>(includeInactive: true))
        {
            // The first match wins: a renderer without mesh and material is reported for its mesh
            // only. Parts that pass the first three cases are searched for a persistent,
            // non-nullable property that is null after all.
            var missing = part switch
            {
                MeshRenderer { SharedMesh: null } => "mesh",
                MeshRenderer { SharedMaterial: null } => "material",
                Animator { Controller: null } => "controller",
                _ => MustHave(part).FirstOrDefault(member => member.GetValue(part) == null)?.Name,
            };
            if (missing != null)
                faults.Add($"{template}: {part} has no {missing}");
        }
    }

    /// <summary>Authored members that are never none.</summary>
    private static IEnumerable<PropertyInfo> MustHave(Component part) =>
        part.GetType()
            .GetProperties()
            .Where(static member =>
                member.IsDefined(typeof(PersistentAttribute))
                && new NullabilityInfoContext().Create(member).ReadState == NullabilityState.NotNull
            );

    private void Expect(string expected, string actual, string deed)
    {
        if (expected == actual)
            return;
        // The index of the first difference. Zip ends with the shorter text, so if one merely
        // continues the other, this is the shorter length, and the excerpt of 80 characters before
        // and 40 after stays within both.
        var place = expected.Zip(actual).TakeWhile(pair => pair.First == pair.Second).Count();
        faults.Add($"{template}: {deed}, it has {Around(actual)} for {Around(expected)}");

        string Around(string text) =>
            text[Math.Max(0, place - 80)..Math.Min(text.Length, place + 40)];
    }

    /// <summary>
    /// Only for things known to have an EntityBehaviour, which Live checks first.
    /// </summary>
    private static IEntity EntityOf(SceneObject thing) => thing.Get<EntityBehaviour>()!.Entity;

    /// <summary>
    /// The entity's own id differs in every instance, so it is cut out before texts are compared.
    /// </summary>
    private static string Write(IEntity entity) =>
        entity.Serialize(null, NotStored).Replace(entity.Id, "", StringComparison.Ordinal);

    /// <summary>A copy refers to its own parts, by other numbers.</summary>
    private static string WithoutReferences(string text) => Reference().Replace(text, "#");

    /// <summary>
    /// Matches whole numbers that stand alone as a value or list item: {"a":12,"b":[3,4],"c":1.5}
    /// becomes {"a":#,"b":[#,#],"c":1.5}. Plain integers are masked like references, so only the
    /// restored text is compared by them.
    /// </summary>
    [GeneratedRegex(@"(?<=[:,\[])\d+(?=[,\]}])")]
    private static partial Regex Reference();
}
