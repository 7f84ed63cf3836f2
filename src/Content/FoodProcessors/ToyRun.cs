using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Blender.Effects;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Content.FoodProcessors;

/// <summary>The blender's hint at the overview: three toy fruits drop in, and it blends them by itself.</summary>
internal sealed class ToyRun : Behaviour, IUpdated
{
    // Seconds into the hint. The rules fill the jar from 1.9 to 3.9, and clear it at 4.4.
    private const float DropGap = .2f,
        LidShut = .95f,
        MotorOn = 1.25f,
        MotorOff = 3.7f,
        End = 4.05f;

    private const float ToySize = .125f;

    public static readonly StationHint Hint = new(BlenderModel.Prop.At, new Clip("ToyRun", End));

    private static readonly string[] Fruits = ["Orange", "Lemon", "Strawberry"];

    private bool wasHinting;
    private bool isPlaying;

    public Animator HintAnimator { get; init; } = null!;

    public BlenderComponent Blender { get; init; } = null!;

    public SimulateBlenderCuttingComponent[] Toys { get; init; } = [];

    public static void Prepare() =>
        Parallel.ForEach(Fruits, static fruit => _ = FoodCatalog.Get(fruit).Mesh);

    public static void Build(Scene scene, SceneObject blender, Animator hint)
    {
        var root = new SceneObject("ToyRun");
        root.Transform.Position = blender.Transform.Position;
        var toys = Array.ConvertAll(Fruits, fruit => AddToy(root, fruit));
        var floor = BlenderModel.Hollow.FloorHeight;
        root.Add(
            new SimulateBlenderCuttingSystem
            {
                Center = FoodProcessor.AddPoint(root, "Center", floor - .3f),
                ClipPlane = FoodProcessor.AddPoint(root, "ClipPlane", floor),
                MeshRenderers = Array.ConvertAll(toys, static toy => toy.Get<MeshRenderer>()!),
                TargetColor = Color.Hex("FF7F6A"),
                ItemColors = Array.ConvertAll(
                    toys,
                    static toy => toy.Get<ColorComponent>()!.BlenderColor.Value.WithAlpha(.5f)
                ),
            }
        );
        root.Add(
            new ToyRun
            {
                HintAnimator = hint,
                Blender = blender.Get<BlenderComponent>()!,
                Toys = toys,
            }
        );
        scene.Add(root);
    }

    public void OnUpdate()
    {
        var state = HintAnimator.CurrentState(0);
        var isHinting =
            HintAnimator.Enabled && state.FullPathHash == OpenKitchenHintStates.Enabling;
        var wasPlaying = isPlaying;
        isPlaying = isHinting && (wasHinting ? isPlaying : Blender.Absorber.Count == 0);
        wasHinting = isHinting;
        if (isPlaying || wasPlaying)
            Show(isPlaying ? state.NormalizedTime * End : End);
    }

    private void Show(float seconds)
    {
        var animator = Blender.Get<Animator>()!;
        animator.SetBool(AnimatorParameters.IsOn, seconds < End);
        animator.SetBool(AnimatorParameters.IsOpen, seconds < LidShut);
        animator.SetFloat(AnimatorParameters.Power, seconds is >= MotorOn and < MotorOff ? 3 : 0);
        for (var i = 0; i < Toys.Length; i++)
        {
            Toys[i].SceneObject.SetActive(seconds >= i * DropGap && seconds < MotorOff);
            Toys[i].IsEnabled = seconds >= MotorOn;
            // It swells out of nothing as it begins to fall.
            var mesh = Toys[i].Get<MeshRenderer>()!.LocalBounds.Size;
            Toys[i].Transform.LocalScale = new(
                ToySize
                    / MathF.Max(mesh.X, mesh.Y)
                    * (.1f + .9f * Rhythm.Rise(seconds - i * DropGap, 0, .15f))
            );
        }
    }

    /// <summary>No vessel catches it. It falls straight down, onto the one before.</summary>
    private static SimulateBlenderCuttingComponent AddToy(SceneObject root, string fruit)
    {
        var food = FoodCatalog.Get(fruit);
        var toy = new SceneObject(
            $"Toy{fruit}",
            FoodProcessor.AddPoint(root, "Start", .85f).SceneObject
        )
        {
            Layer = Layers.Find("OpenKitchenHint"),
        };
        toy.Add(
            new MeshRenderer
            {
                SharedMesh = food.Mesh,
                SharedMaterial = FoodSurface.Make(fruit, food.Cooked),
                CastsShadow = false,
            }
        );
        toy.Add(new Body { FrozenAxes = FrozenAxes.MoveX | FrozenAxes.MoveZ | FrozenAxes.Turn });
        toy.Add(new SphereCollider { Radius = food.Size * .33f });
        toy.Add(Ingredients.Colors(food.BlendColor));
        var simulated = toy.Add(new SimulateBlenderCuttingComponent { Speed = .45f });
        toy.Add<EntityBehaviour>();
        return simulated;
    }
}
