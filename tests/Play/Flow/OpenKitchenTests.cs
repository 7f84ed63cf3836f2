using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Flow;

/// <summary>A wok is being cooked, and the child looks at the whole kitchen.</summary>
public sealed class OpenKitchenTests : IDisposable
{
    private const string Bell = "Viewpoints/Table/TouchArea";

    private readonly Playthrough play = new();

    public OpenKitchenTests()
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void The_bell_leads_to_the_table_only_once_the_recipe_is_given_up()
    {
        Assert.False(play.CanTouch(Bell));
        play.Picture("overview", WindowSize.Narrow, WindowSize.Wide);

        // From the finished dish, a reset ends at the overview.
        var position = play.Resolve<StageNavigationEntities>().CurrentStageNavigationComponent!;
        position.CurrentStage.Value = new(Step.Step3, Stage.Stage1);
        play.WaitAt(Recipe);
        position.CurrentStage.Value = default;
        play.WaitAt(Overview);
        play.Child.Tap(Bell);
        play.WaitAt(Table);
        play.Child.Wait(1);
        play.Picture("table", WindowSize.Narrow, WindowSize.Wide);
        play.Order("Salad");
        play.WaitAt(Recipe);
    }

    [Theory]
    [InlineData("Food", false, true)]
    [InlineData("Decoration", false, true)]
    [InlineData("InputAnchor", false, true)]
    [InlineData("OpenKitchenHint", true, false)]
    [InlineData("Static", false, false)]
    public void A_finger_reaches_only_what_the_view_is_about(
        string layer,
        bool fromOverview,
        bool atStation
    )
    {
        Assert.Equal(fromOverview, IsReachedBeforeTheCamera(layer));
        play.Child.Tap("Viewpoints/Slice/TouchArea");
        play.WaitAt(Slice);
        Assert.Equal(atStation, IsReachedBeforeTheCamera(layer));
    }

    [Fact]
    public void On_a_very_wide_screen_reset_keeps_away_from_the_edge_and_other_buttons_stay_there()
    {
        Assert.Equal(156, ShiftWhenWide("ResetRecipePanel/Reset"), 1f);

        play.GoOn();
        play.WaitAtRest();
        play.DoStage();
        play.Child.WaitFor("NextButton");
        play.Child.Wait(1);
        Assert.Equal(0, ShiftWhenWide("BackPanel/Back"), 1f);
        var blocker = play.Child.Find("StagePanel/InputBlocker").Get<RectTransform>()!;
        Assert.True(blocker.Contains(new(1, 400, 0)));
    }

    private float ShiftWhenWide(string button)
    {
        var place = play.Child.Find(button).Transform;
        var before = place.Position.X;
        play.Resize(WindowSize.Wide);
        play.Child.Wait(.2);
        var after = place.Position.X;
        play.Resize(WindowSize.Usual);
        return after - before;
    }

    private bool IsReachedBeforeTheCamera(string layer)
    {
        var camera = play.Child.Find("MainCamera").Transform;
        var thing = play.World.Scenes.Active.Add("Thing");
        thing.Layer = Layers.Find(layer);
        thing.Transform.Position = camera.Position - camera.Forward * 0.4f;
        thing.Add(new BoxCollider { Size = new(0.05f) });
        var isReached = play.World.Pointer.Look(play.World.Screen.Size.Value / 2).Object == thing;
        thing.DestroyNow();
        return isReached;
    }
}
