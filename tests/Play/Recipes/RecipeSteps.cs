using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Salad;
using Saucepan.Play.Condiments;
using Saucepan.Play.Inventory;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Recipes;

/// <summary>The work that the first stages of salad and sandwich ask for, by touches.</summary>
public static class RecipeSteps
{
    public static StepStage Position(this Playthrough play) =>
        play.Resolve<StageNavigationEntities>().CurrentStepStage.Value;

    /// <summary>Does what the stage at which the camera rests waits for, if anything, with the first lettuce or bread.</summary>
    public static void DoStage(this Playthrough play)
    {
        switch (play.Resolve<StageNavigationEntities>().CurrentStageEvent)
        {
            case { CameraState: not CameraState.Idle }:
                break;
            case { State: (Step.Step1, Stage.Stage1), RecipeName: RecipeType.Smoothie }:
                play.ChooseGlass();
                break;
            case { State: (Step.Step3, Stage.Stage1), RecipeName: RecipeType.Smoothie }:
                play.FillGlass();
                break;
            case { State: (Step.Step1, Stage.Stage1), RecipeName: RecipeType.Salad }:
                play.Choose("RoundLettuce");
                break;
            case { State: (Step.Step1, Stage.Stage2), RecipeName: RecipeType.Salad }:
                play.PullAllLeaves();
                break;
            case { State: (Step.Step1, Stage.Stage1), RecipeName: RecipeType.Sandwich }:
                play.Choose("SesameBun");
                break;
            case { State: (Step.Step1, Stage.Stage2), RecipeName: RecipeType.Sandwich }:
                play.CutBread();
                break;
            case { State: (Step.Step1, Stage.Stage1), RecipeName: RecipeType.Pasta }:
                play.PourPasta("Penne", 3);
                play.BoilPasta();
                break;
            case { State: (Step.Step1, Stage.Stage2), RecipeName: RecipeType.Pasta }:
                play.DrainPasta();
                break;
            case { RecipeName: RecipeType.Wok }:
                play.DoWokStage();
                break;
            case { RecipeName: RecipeType.Pizza }:
                play.DoPizzaStage();
                break;
        }
    }

    /// <summary>Taps a head or a bread once its board has slid in.</summary>
    public static void Choose(this Playthrough play, string name)
    {
        play.WaitAt(CameraTargetTag.Recipe);
        play.Child.Wait(0.7);
        play.Child.TapOnceThere($"Board/{name}");
    }

    /// <summary>Taps a button like "NextButton" or "Back", and waits until the camera rests at the stage that it leads to.</summary>
    public static void Press(this Playthrough play, string button)
    {
        var before = play.Position();
        play.Child.TapOnceThere(button);
        play.Child.WaitUntil(() => play.Position() != before, $"the stage after {button}", 2);
        play.WaitAtRest();
    }

    /// <summary>Null once its last leaf is gone.</summary>
    public static LettuceComponent? WorkingHead(this Playthrough play) =>
        play.Find("WorkingLettuce").GetInChildren<LettuceComponent>();

    /// <summary>Where a finger gets one of the working head's leaves.</summary>
    public static Vector2 PlaceOfLeaf(this Playthrough play) =>
        play.WorkingHead()!
            .Leaves.Select(leaf => play.Child.TryPlaceOf(leaf.SceneObject))
            .OfType<Vector2>()
            .MaxBy(place => place.X);

    public static void PullAllLeaves(this Playthrough play)
    {
        for (var tries = 0; play.WorkingHead() != null; tries++)
        {
            Assert.True(tries < 12, "The leaves don't come off");
            var leaf = play.PlaceOfLeaf();
            play.Child.Drag(leaf, leaf + new Vector2(200, 0), 0.2);
            play.Tick(2);
        }
    }

    /// <summary>Waits for the bread knife; then gives the bun that waits for it, on the screen.</summary>
    public static Vector2 WaitForBreadKnife(this Playthrough play)
    {
        play.Child.WaitFor("HeldBreadKnife");
        var whole = play.Find("FullBread").Get<Renderer>()!.Bounds;
        return play.Child.PlaceOf(whole.Center + Vector3.UnitZ * whole.Extents.Z);
    }

    public static void CutBread(this Playthrough play)
    {
        if (play.Child.TryFind("FullBread") == null)
            return;
        var middle = play.WaitForBreadKnife();
        play.Child.Drag(middle - new Vector2(220, 0), middle + new Vector2(220, 0), 0.2);
    }

    /// <summary>The pieces of all portions on the table.</summary>
    public static HashSet<SceneObject> Served(this Playthrough play) =>
        [
            .. play.Portions()
                .SelectMany(portion => portion.Pieces)
                .Select(piece => piece.SceneObject),
        ];

    /// <summary>Replaces what a tray holds by slices from the middle of a food, cut across its length.</summary>
    public static SceneObject[] FillTrayWithSlices(
        this Playthrough play,
        int tray,
        string food,
        int count
    )
    {
        var slices = Enumerable.Range(0, count).Select(_ => play.MakePieces(food, 1)[0]).ToArray();
        var whole = slices[0].Get<MeshRenderer>()!.SharedMesh!;
        var slice = Part(Part(whole, new(Vector3.UnitX, -.004f)), new(-Vector3.UnitX, -.004f));
        foreach (var piece in slices)
        {
            piece.Get<MeshRenderer>()!.SharedMesh = slice;
            PieceColliders.UseHull(piece, slice);
        }
        play.PutIntoTray(tray, food, slices);
        return slices;

        static Mesh Part(Mesh mesh, Plane plane) =>
            MeshCutter
                .Cut(mesh, plane)
                .First(half => Plane.DotCoordinate(plane, half.Bounds.Center) < 0);
    }

    /// <summary>Draws a sauce across the dish and back.</summary>
    public static void Squiggle(this Playthrough play, string sauce)
    {
        play.TakeOut(sauce, play.OnDish(-5));
        play.Child.Wait(0.4);
        play.Child.Carry(play.OnDish(5, 2));
        play.Child.Carry(play.OnDish(-5, 3));
        play.Child.LetGo();
        play.Child.Wait(1);
    }

    /// <summary>As the reset button would, also where none is offered.</summary>
    public static void GiveUp(this Playthrough play)
    {
        play.World.Scenes.All<ResetRecipeSystem>().Single().ResetRecipes();
        play.WaitAt(CameraTargetTag.Table);
        play.Child.Wait(2);
    }
}
