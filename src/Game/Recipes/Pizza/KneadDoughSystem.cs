using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Pulls the dough flat under the finger, and gives it the shape and colour of each pizza state.</summary>
public sealed class KneadDoughSystem : PizzaPartSystem
{
    /// <summary>An edge can be pulled this much beyond its place, and springs back.</summary>
    private const float Overstretch = 1.5f;

    private const float FlatAbove = 99;

    private Group doughEntities = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        doughEntities = CreateGroup(
            typeof(DoughComponent),
            typeof(SkinnedMeshRenderer),
            typeof(BoxCollider)
        );
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(doughEntities, entity => SetUpDough(pizza, entity.Require<DoughComponent>()))
            .AddTo(pizza);

    private void SetUpDough(PizzaComponent pizza, DoughComponent dough)
    {
        if (
            dough.Skin.SharedMesh
            is not { BlendShapes.Length: DoughComponent.BakedShape + 1 } shared
        )
            return;
        // Its paint is rewritten.
        dough.Skin.SharedMesh = shared.Copy();
        OnState(pizza, dough, state => ShowState(dough, state));
        Observable
            .Merge(dough.Weights)
            .Subscribe(_ => FollowWeights(pizza, dough))
            .AddTo(Disposer, pizza, dough);

        var reboundDisposable = new SerialDisposable();
        var finger = dough.Dragger!.SceneObject.Pointer();
        reboundDisposable.AddTo(Disposer, pizza, dough);
        WhileRaw(Observable.Merge(finger.Down, finger.BeginDrag, finger.Drag, finger.Up))
            .Subscribe(pointer => Pull(dough, pointer))
            .AddTo(Disposer, pizza, dough);
        WhileRaw(finger.EndDrag)
            .Subscribe(pointer => reboundDisposable.Disposable = LetGo(dough, pointer))
            .AddTo(Disposer, pizza, dough);
        pizza
            .State.Subscribe(_ => reboundDisposable.Disposable = null)
            .AddTo(Disposer, pizza, dough);

        Observable<PointerEvent> WhileRaw(Observable<PointerEvent> touches) =>
            touches.Where(_ => pizza.State.Value == PizzaState.Raw);
    }

    private void ShowState(DoughComponent dough, PizzaState state)
    {
        var (isRaw, isBaked) = (state == PizzaState.Raw, state >= PizzaState.Baked);
        for (var i = 0; i < dough.Bones.Count; i++)
            dough.Bones[i].LocalPosition = new(
                0,
                0,
                isRaw || i == DoughComponent.CentreBone ? 0 : dough.DragZRangeMax
            );
        dough.SetWeights(isRaw || isBaked ? 0 : 100, baked: isBaked ? 100 : 0);
        dough.Paint(isBaked ? DoughComponent.BakedPaint : Color.White);
        dough.Dragger!.SceneObject.SetActive(isRaw);
        dough.SceneObject.SetCollidersEnabled(!isRaw);
        dough.Crust?.SetActive(isBaked);
        if (!isRaw && !isBaked)
            EventSystem.Publish(new RollPizzaDoughEndedEvent());
    }

    private static void FollowWeights(PizzaComponent pizza, DoughComponent dough)
    {
        for (var side = 0; side < dough.Weights.Length; side++)
            dough.Skin.SetBlendShape(side, dough.Weights[side].Value);
        if (pizza.State.Value != PizzaState.Raw)
            return;
        var (left, down, right, up) = (Z(0), Z(1), Z(2), Z(3));
        var growth = dough.DraggerScaleUp / (2 * dough.DragZRangeMax);
        dough.Dragger!.LocalScale = new(1 + (left + right) * growth, 1, 1 + (down + up) * growth);
        dough.Dragger.LocalPosition = new Vector3(left - right, 0, down - up) / 2;
        if (!Array.TrueForAll(dough.Weights, static weight => weight.Value > FlatAbove))
            return;
        pizza.State.Value = PizzaState.KneadDough;
        dough.KneadDoughParticle?.Play();

        float Z(int bone) => dough.Bones[bone].LocalPosition.Z;
    }

    private void Pull(DoughComponent dough, PointerEvent pointer)
    {
        var way = pointer.Hit.Point - dough.Transform.Position;
        if (pointer.Hit.Object == null || way == Vector3.Zero)
            return;
        var direction = Vector3.Normalize(way) with { Y = 0 };
        MoveEdge(dough.Transform.Right, along: 0, against: 2);
        MoveEdge(dough.Transform.Forward, along: 1, against: 3);
        for (var side = 0; side < dough.Weights.Length; side++)
            dough.Weights[side].Value =
                Math.Clamp(dough.Bones[side].LocalPosition.Z / dough.DragZRangeMax, 0, 1) * 100;
        EventSystem.Publish(new RollPizzaDoughInProgressEvent());

        void MoveEdge(Vector3 axis, int along, int against)
        {
            var share = Vector3.Dot(direction, axis);
            var bone = dough.Bones[share > 0 ? along : against];
            bone.Position += axis * share * Clock.Delta;
            bone.LocalPosition = new(
                0,
                0,
                Math.Clamp(bone.LocalPosition.Z, 0, Overstretch * dough.DragZRangeMax)
            );
        }
    }

    /// <returns>The spring-back.</returns>
    private IDisposable LetGo(DoughComponent dough, PointerEvent pointer)
    {
        EventSystem.Publish(new RollPizzaDoughStartedEvent());
        Pull(dough, pointer);
        EventSystem.Publish(new RollPizzaDoughEndedEvent());
        return Observable.EveryUpdate().Subscribe(_ => SpringBack(dough));
    }

    private static void SpringBack(DoughComponent dough)
    {
        for (var side = 0; side < dough.Weights.Length; side++)
        {
            var z = dough.Bones[side].LocalPosition.Z;
            if (z > dough.DragZRangeMax)
                dough.Bones[side].LocalPosition = new(
                    0,
                    0,
                    float.Lerp(z, dough.DragZRangeMax, Clock.Delta * dough.RevertSpeed)
                );
        }
    }
}
