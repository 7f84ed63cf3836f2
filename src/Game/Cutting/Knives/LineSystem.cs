using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>
/// The line that pizza knife and bread knife draw. It is green where it would cut and red where it wouldn't, and the
/// stroke is made when the finger lifts.
/// </summary>
public sealed class LineSystem : KnifeSystem
{
    private static readonly Color Green = new(0, 1, 0),
        Red = new(1, 0, 0);

    [Inject]
    public CutFoodSystem CutFoodSystem { get; set; } = null!;

    /// <summary>Previews are published while the finger is down.</summary>
    [Persistent]
    public bool EnableIndication { get; set; } = true;

    private bool DrawsLine => Knife is KnifeType.PizzaKnife or KnifeType.BreadKnife;

    protected override void Begin() => ForEachSurface(SetUpSurface);

    private void SetUpSurface(IEntity surface)
    {
        if (surface.GetComponent<LineRenderer>() is not { } renderer)
            return;
        var interactable = surface.Require<InteractableComponent>();
        var line = surface.Require<LineComponent>();
        var hits = new Dictionary<SceneObject, bool>();
        var stroke = new SerialDisposable();
        renderer.SortingOrder = 2;
        stroke.AddTo(Disposer, line);
        KnifeComponent.Type.Subscribe(ActivateAreas).AddTo(Disposer, line);
        OnPointer(surface, static pointer => pointer.Down, StartStroke);
        OnPointer(surface, static pointer => pointer.Up, EndStroke);
        interactable
            .IsSelected.Where(static selected => !selected)
            .Subscribe(_ => Reset())
            .AddTo(Disposer, line);
        OnEvent<LineEnterEvent>(Enter).AddTo(line);
        OnEvent<LineExitEvent>(Exit).AddTo(line);

        void ActivateAreas(KnifeType knife)
        {
            foreach (var area in interactable.TouchAreas)
                area.OrNull()?.SceneObject.SetActive(knife != KnifeType.None);
        }

        void StartStroke(PointerEvent finger)
        {
            if (!DrawsLine)
                return;
            interactable.IsSelected.Value = renderer.Enabled = true;
            line.Start = line.End = new(finger.Position, SliceData.DepthFor(Camera));
            Array.Fill(renderer.Points, Camera.ScreenToWorld(line.Start));
            var published = Vector3.Zero;
            stroke.Disposable = Observable
                .EveryUpdate()
                .Subscribe(_ => Follow(finger, ref published));
        }

        void Follow(PointerEvent finger, ref Vector3 published)
        {
            if (!DrawsLine)
                interactable.IsSelected.Value = false;
            line.End = new(finger.Position, line.Start.Z);
            renderer.Points[1] = Camera.ScreenToWorld(line.End);
            if (!EnableIndication || line.End == published)
                return;
            published = line.End;
            Publish(release: false);
        }

        void EndStroke(PointerEvent finger)
        {
            // A swipe selects the surface too, but makes its own strokes.
            if (!interactable.IsSelected.Value || !renderer.Enabled)
                return;
            interactable.IsSelected.Value = false;
            if (finger.IsCutOff)
                return;
            // A quick finger, or one in a slow window, goes its last or even its whole way in the tick of its release.
            line.End = new(finger.Position, line.Start.Z);
            ShowWhileWaiting(Publish(release: true));
        }

        SliceData Publish(bool release)
        {
            var data = SliceData.Between(
                Camera,
                line.Start.AsVector2(),
                line.End.AsVector2(),
                Knife,
                release
            );
            EventSystem.Publish(data);
            return data;
        }

        void ShowWhileWaiting(SliceData drawn)
        {
            if (!CutFoodSystem.IsWaiting(drawn))
                return;
            renderer.Enabled = true;
            renderer.Points = [Camera.ScreenToWorld(line.Start), Camera.ScreenToWorld(line.End)];
            stroke.Disposable = Observable
                .EveryUpdate()
                .Where(_ => !CutFoodSystem.IsWaiting(drawn))
                .Take(1)
                .Subscribe(_ => Reset());
        }

        void Reset()
        {
            stroke.Disposable = null;
            Array.Clear(renderer.Points);
            renderer.Enabled = false;
            hits.Clear();
        }

        void Enter(LineEnterEvent e)
        {
            // Another surface's stroke: nothing here would ever forget what it has met.
            if (!renderer.Enabled)
                return;
            hits[e.Target] = e.CanSlice;
            renderer.StartColor = renderer.EndColor = hits.ContainsValue(true) ? Green : Red;
        }

        void Exit(LineExitEvent e)
        {
            hits.Remove(e.Target);
            if (hits.Count == 0)
                renderer.StartColor = renderer.EndColor = Color.White;
        }
    }
}
