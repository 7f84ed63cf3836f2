using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Inventory;

/// <summary>What plays do with the trays. They are numbered from 1 at the top, like their objects "Tray1" to "Tray5".</summary>
public static class TraySteps
{
    /// <summary>Also while the strip is hidden.</summary>
    public static InventoryComponent Tray(this Playthrough play, int number) =>
        play.Resolve<InventoryEntities>()
            .Entities.Single(tray => tray.Id == $"Tray{number}")
            .Require<InventoryComponent>();

    /// <summary>Replaces what a tray holds by a food like "Tomato", whole or cut up. Returns the parked pieces.</summary>
    public static SceneObject[] FillTray(
        this Playthrough play,
        int number,
        string food,
        int pieces = 1
    )
    {
        var made = play.MakePieces(food, pieces);
        play.PutIntoTray(number, food, made);
        return made;
    }

    /// <summary>The second half of <see cref="FillTray"/>, for pieces that a play has changed first.</summary>
    public static void PutIntoTray(
        this Playthrough play,
        int number,
        string food,
        SceneObject[] pieces
    )
    {
        var tray = play.Tray(number);
        play.Resolve<IEventSystem>()
            .Publish(
                new AddIngredientFromFridgeToInventory(
                    tray.Get<EntityBehaviour>()!.Entity,
                    play.World.Resources.Load<SceneObject>($"Foods/{food}")!,
                    [.. pieces.Select(piece => piece.Get<EntityBehaviour>()!.Entity)]
                )
            );
        if (pieces.Length > 1)
            tray.Intact.Value = false;
    }

    /// <summary>Halves the largest piece until there are enough. None counts as a crumb, however small it is.</summary>
    public static SceneObject[] MakePieces(this Playthrough play, string food, int count)
    {
        var template = play.World.Resources.Load<SceneObject>($"Foods/{food}")!;
        List<Mesh> meshes = [template.Get<MeshRenderer>()!.SharedMesh!];
        while (meshes.Count < count)
        {
            var largest = meshes.MaxBy(ShapeSystem.VolumeOfMesh)!;
            var size = largest.Bounds.Size;
            var across =
                size.X >= MathF.Max(size.Y, size.Z) ? Vector3.UnitX
                : size.Z >= size.Y ? Vector3.UnitZ
                : Vector3.UnitY;
            meshes.Remove(largest);
            meshes.AddRange(
                MeshCutter.Cut(largest, new(across, -Vector3.Dot(across, largest.Bounds.Center)))
            );
        }
        return [.. meshes.OrderByDescending(ShapeSystem.VolumeOfMesh).Take(count).Select(Make)];

        SceneObject Make(Mesh mesh)
        {
            var piece = play.Resolve<TemplateFactory>().Instantiate(template);
            var volume = piece.Get<SliceComponent>()!.Volume;
            piece.Get<MeshRenderer>()!.SharedMesh = mesh;
            piece.Get<HullCollider>()!.Points = HullCollider.Outermost(mesh.Vertices);
            piece.Get<Body>()!.Mass /= count;
            volume.Value = MathF.Max(volume.Value / count, 5);
            return piece;
        }
    }

    /// <summary>Waits until the strip stands open, and taps its handle if it has closed.</summary>
    public static void OpenTrays(this Playthrough play)
    {
        play.Child.WaitUntil(() => play.CanTouch("Container/Handle"), "the trays", 5);
        var strip = play.Find("InventoryPanel/Container");
        if (!strip.Get<StageToggle>()!.IsOn)
        {
            play.Child.Wait(0.4);
            play.Child.Tap("Container/Handle");
        }
        play.Child.WaitUntil(
            () => strip.Get<RectTransform>()!.AnchoredPosition.X == 0,
            "the open strip",
            2
        );
    }

    /// <summary>Taps a tray, which puts its next group into the vessel in view, and lets it land.</summary>
    public static void TapTray(this Playthrough play, int number)
    {
        play.OpenTrays();
        play.Child.Tap($"Tray{number}");
        play.Child.Wait(1);
    }

    /// <summary>Carries a tray's next group to a place on the screen, and lets it land.</summary>
    public static void CarryFromTray(this Playthrough play, int number, Vector2 to)
    {
        play.OpenTrays();
        play.Child.Drag(play.Child.PlaceOf($"Tray{number}"), to);
        play.Child.Wait(1);
    }

    /// <summary>The objects of the pieces that are out of a tray.</summary>
    public static SceneObject[] OutOfTray(this Playthrough play, int number) =>
        [.. play.Tray(number).Outside?.Pieces.Select(piece => piece.OwnObject()!) ?? []];

    /// <summary>Sends what is out of a tray home. Unlike undo, that leaves other food where it has made way.</summary>
    public static void TakeBack(this Playthrough play, int number)
    {
        play.Resolve<IEventSystem>()
            .Publish(new ItemReturnedToInventoryEvent(play.Tray(number).Outside!));
        play.Child.Wait(1.5);
    }

    /// <summary>The active vessel of that type.</summary>
    public static AbsorberComponent Vessel(this Playthrough play, AbsorbType type) =>
        play.World.Scenes.All<AbsorberComponent>().First(vessel => vessel.Type == type);

    /// <summary>Orders a recipe at the table and sets it to that position at once, without its earlier stages.</summary>
    public static void OrderAndSkipTo(
        this Playthrough play,
        string recipe,
        Step step,
        Stage stage = Stage.Stage1
    )
    {
        var recipes = play.Resolve<StageNavigationEntities>();
        play.Order(recipe);
        play.Child.WaitUntil(() => recipes.CurrentStepStage.Value.Step == Step.Step1, "the recipe");
        play.WaitAtRest();
        if (recipe == "Smoothie" && step > Step.Step1)
            play.ChooseGlass();
        play.SkipTo(step, stage);
    }

    /// <summary>Sets the running recipe to that position, and waits for the camera.</summary>
    public static void SkipTo(this Playthrough play, Step step, Stage stage = Stage.Stage1)
    {
        var recipe = play.Resolve<StageNavigationEntities>().CurrentStageNavigationComponent!;
        if (recipe.CurrentStage.Value.Step == Step.Step2 && step > Step.Step2)
            play.Resolve<IEventSystem>().Publish(new OpenKitchenFinished());
        recipe.CurrentStage.Value = new(step, stage);
        play.WaitAtRest();
    }

    /// <summary>In the open kitchen, by touches: back to the overview if need be, and on to a station.</summary>
    public static void GoTo(this Playthrough play, CameraTargetTag station)
    {
        if (
            play.Resolve<CameraEntities>().Rig!.CameraTarget.Value!.Type != CameraTargetTag.Overview
        )
            play.TapAnyOf("BackToOverview", OpenKitchenSteps.AcceptButton);
        play.WaitAt(CameraTargetTag.Overview);
        if (station == CameraTargetTag.Overview)
            return;
        play.Child.TapOnceThere($"{station}/TouchArea");
        play.WaitAt(station);
    }

    public static void WaitAtRest(this Playthrough play)
    {
        play.Tick(2);
        play.WaitAt(play.Resolve<CameraEntities>().Rig!.CameraTarget.Value!.Type);
    }

    /// <summary>Taps a tray until all its groups are out.</summary>
    public static void EmptyTray(this Playthrough play, int tray)
    {
        for (var taps = 0; play.Tray(tray).ItemTemplate.Value != null; taps++)
        {
            Assert.True(taps < 8, $"Tray {tray} doesn't get empty");
            play.TapTray(tray);
        }
    }
}
