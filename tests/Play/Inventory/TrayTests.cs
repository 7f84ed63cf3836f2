using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Recipes;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Inventory;

/// <summary>What the trays keep, show and hand out, with the stations' events published by the test.</summary>
public sealed class TrayTests : IDisposable
{
    private readonly Playthrough play = new();

    public TrayTests()
    {
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
    }

    private InventoryComponent Tray => play.Tray(1);

    private List<int> Groups => Tray.Get<DragOutsideComponent>()!.GroupsSize;

    public void Dispose() => play.Dispose();

    [Fact]
    public void Pieces_come_out_by_kind_alone_or_in_halves_and_crumbs_are_not_kept()
    {
        // P: cut freely, S: slice, G: grated, c: crumb.
        (string Stored, string Order, int[] Groups)[] cases =
        [
            ("PPPPP", "PPPPP", [1, 1, 1, 1, 1]),
            ("PPPPPPP", "PPPPPPP", [3, 4]),
            ("GPSPcS", "PPSSG", [1, 1, 1, 2]),
            ("PPPPPPG", "PPPPPPG", [3, 3, 1]),
            ("cc", "", []),
        ];
        foreach (var (stored, order, groups) in cases)
        {
            var pieces = play.MakePieces("Carrot", stored.Length);
            foreach (var (piece, kind) in pieces.Zip(stored))
            {
                var cut = piece.Get<FixedSliceableComponent>()!;
                cut.IsSlice = kind is 'S' or 'G';
                cut.CutKnife = kind switch
                {
                    'S' => KnifeType.Slicer,
                    'G' => KnifeType.Grater,
                    _ => KnifeType.ChefsKnife,
                };
                piece.Get<SliceComponent>()!.Volume.Value = kind == 'P' ? 5 : 4.9f;
            }
            play.PutIntoTray(1, "Carrot", pieces);

            Assert.Equal(order, string.Concat(Tray.ItemTypes.Select(kind => $"{kind}"[0])));
            Assert.Equal(groups, Groups);
            Assert.Equal(order == "", Tray.ItemTemplate.Value == null);
        }
    }

    [Fact]
    public void Thirty_pieces_fly_home_one_by_one()
    {
        var pieces = play.FillTray(1, "Orange", 30);
        play.GoTo(Stove);
        play.TapTray(1);
        play.TapTray(1);
        Assert.Empty(pieces.Except(play.Vessel(AbsorbType.Pan).Items));
        var last = play.OutOfTray(1)[^1];
        var pops = 0;
        play.World.Sounds.Posted += (name, _, _) => pops += name == "inventory/add" ? 1 : 0;

        Publish(new AcceptButtonClicked());
        play.Child.Wait(1);
        for (var arrived = 0; arrived < 30; arrived++)
        {
            Assert.Equal(arrived, Tray.SerializedItems.Count);
            Assert.InRange(Tray.SceneObject.Find("Dish")!.Transform.LossyScale.X, .8f, 1.3f);
            if (arrived == 14)
                play.Picture("flight");
            play.Tick();
        }
        play.Child.Wait(0.5);

        Assert.All(pieces, piece => Assert.True(piece is { IsGone: false, ActiveSelf: false }));
        Assert.InRange(
            Vector2.Distance(play.Child.PlaceOf(MiddleOf(last)), play.Child.PlaceOf("Tray1")),
            0,
            40
        );
        Assert.Equal(30, pops);
        Assert.Null(Tray.Outside);
        Assert.Equal("Orange Pieces 30", Shown(1));
    }

    [Fact]
    public void A_piece_whose_object_was_destroyed_comes_back_from_its_text()
    {
        var old = play.MakePieces("Tomato", 2)[0];
        var mesh = old.Get<MeshRenderer>()!.Mesh!;
        mesh.Paint = [.. mesh.Vertices.Select(_ => new Color(0, .5f, 0, 0))];
        old.Transform.LocalScale = new(1.05f);
        old.Get<HeatableComponent>()!.FriedPercent.Value = .5f;
        old.Get<SliceComponent>()!.IsTweening = true;
        old.Get<TransformDataComponent>()!.Parent.Value = play.Find("LooseFood").Transform;
        var (tint, hull) = (
            old.Get<ColorComponent>()!.BaseColor.Value,
            old.Get<HullCollider>()!.Points
        );
        play.PutIntoTray(1, "Tomato", [old]);
        Array.Clear(mesh.Paint);
        old.Destroy();
        play.GoTo(Stove);
        GC.Collect();

        play.TapTray(1);

        var piece = Assert.Single(play.OutOfTray(1));
        var look = piece.Get<MeshRenderer>()!;
        Assert.Contains(piece, play.Vessel(AbsorbType.Pan).Items);
        Assert.Equal(
            (mesh.Vertices, mesh.Colors, mesh.Gloss, mesh.Solid, mesh.Coarse),
            (
                look.SharedMesh!.Vertices,
                look.SharedMesh.Colors,
                look.SharedMesh.Gloss,
                look.SharedMesh.Solid,
                look.SharedMesh.Coarse
            )
        );
        Assert.Equal(.5f, look.SharedMesh.Paint[0].G);
        Assert.Equal(tint, Color.From(look.ValueOf(ShaderValue.Overlay, default)));
        Assert.Equal(.5f, piece.Get<HeatableComponent>()!.FriedPercent.Value);
        Assert.Equal(1.05f, piece.Transform.LossyScale.X, 3);
        Assert.Equal(hull, piece.Get<HullCollider>()!.Points);
        Assert.False(piece.Get<SliceComponent>()!.IsTweening);
        Assert.Null(piece.Get<TransformDataComponent>()!.Parent.Value);
    }

    [Fact]
    public void A_replace_leaves_alone_what_the_cache_has_handed_out_as_another_food()
    {
        var binned = play.FillTray(1, "Apple")[0];
        play.GoTo(TrashBin);
        play.TapTray(1);
        var tofu = play.Resolve<CachedIngredientsSystem>()
            .Instantiate(play.World.Resources.Load<SceneObject>("Foods/Tofu")!, null)!;
        Assert.Same(binned, tofu);
        play.PutIntoTray(2, "Tofu", [tofu]);

        play.FillTray(1, "Kiwi");

        Assert.DoesNotContain(tofu, play.Resolve<CachedIngredientsSystem>().Ingredients);
        Assert.Same(tofu, play.Tray(2).ItemEntities[0].OwnObject());
    }

    [Fact]
    public void The_icon_follows_the_food_and_a_seal_marks_what_is_finished_at_the_board()
    {
        play.FillTray(1, "Lemon");
        play.FillTray(2, "Cheese", 7);
        play.GoTo(Slice);
        play.OpenTrays();
        Assert.Equal(("Lemon Whole", "Cheese Pieces 7 sealed"), (Shown(1), Shown(2)));
        play.TapTray(2);
        Assert.Empty(play.OutOfTray(2));

        play.TapTray(1);
        Assert.Equal("", Shown(1));
        Publish(new IngredientSliced(Tray.Outside!.Pieces[0]));
        Publish(new CutToTheLimit(Tray.Outside));
        play.Child.Wait(2);
        Assert.Equal("Lemon Pieces 1 sealed", Shown(1));
        play.Picture("sealed");

        play.GoTo(Stove);
        play.OpenTrays();
        Assert.Equal(("Lemon Pieces 1", "Cheese Pieces 7"), (Shown(1), Shown(2)));
        play.FillTray(1, "Lemon");
        play.Tick();
        Assert.Equal("Lemon Whole", Shown(1));
    }

    [Fact]
    public void Blended_pieces_show_their_colours_and_cook_towards_them()
    {
        var template = play.World.Resources.Load<SceneObject>("Foods/Blueberry")!.Copy();
        template.Get<FoodTypeComponent>()!.Type = FoodType.Piece;
        Color[] blends = [Color.Hex("FF0000"), Color.Hex("00FF00"), Color.Hex("FF0000")];
        var pieces = Array.ConvertAll(blends, MakePiece);
        var color = pieces[0].Require<ColorComponent>();
        var fried = Color.Lerp(color.FriedOverlayColor, blends[0], .5f);
        play.GoTo(Blender);

        Publish(new AddPieceToInventory(pieces, Tray.Get<EntityBehaviour>()!.Entity, template));
        play.TapTray(1);
        Assert.Equal("Piece Pieces 3 sealed", Shown(1));
        var shown = play.Find("Icons/Piece/Pieces").GetAllInChildren<Image>();
        Assert.Equal(
            [true, false, true],
            shown.Select(image => image.Texture!.GetPixels(48, 30, 1, 1)[0].R > .5f)
        );

        play.GoTo(Stove);
        play.TapTray(1);
        Publish(new CookerUnitChangedEvent(HeatType.Boil));
        Assert.Equal(3, Tray.SerializedItems.Count);
        Assert.Equal(fried, color.FriedOverlayColor);

        IEntity MakePiece(Color blend)
        {
            var piece = play.Resolve<TemplateFactory>().Instantiate(template);
            piece.Get<ColorComponent>()!.BlenderColor.Value = blend;
            return piece.Get<EntityBehaviour>()!.Entity;
        }
    }

    [Fact]
    public void The_strip_makes_way_while_a_station_works_and_comes_back_with_the_result()
    {
        (CameraTargetTag At, Action Start, Action End)[] stations =
        [
            (
                Oven,
                () => Publish(new OvenHeatingStarted()),
                () => Publish(new OvenHeatingCompleted([], 1))
            ),
            (
                Barbecue,
                () => Publish(new BBQHeatingStart()),
                () => Publish(new BBQHeatingCompleted())
            ),
            (
                Blender,
                () => Publish(new BlenderSpeedChangedAboveZeroEvent([])),
                () => Publish(new FoodProcessingCompleted(1))
            ),
            (
                Stove,
                () => play.Child.Tap("Container/Handle"),
                () => Publish(new CookerUnitChangedEvent(HeatType.Fry))
            ),
        ];
        foreach (var (at, start, end) in stations)
        {
            play.GoTo(Overview);
            Assert.False(play.CanTouch("Container/Handle"));
            play.GoTo(at);
            AssertStrip(isOpen: true);
            start();
            AssertStrip(isOpen: false);
            play.Picture($"closed-{at}");
            end();
            AssertStrip(isOpen: true);
        }

        void AssertStrip(bool isOpen)
        {
            play.Child.Wait(0.6);
            Assert.Equal(isOpen, play.CanTouch("Tray3"));
        }
    }

    [Theory]
    [InlineData("NextButton", false)]
    [InlineData("BackPanel/Back", false)]
    [InlineData("NextButton", true)]
    [InlineData("BackPanel/Back", true)]
    [InlineData("NextButton", false, true)]
    [InlineData("NextButton", true, true)]
    public void A_second_finger_may_lead_on_or_back_while_a_heap_is_carried_or_flies(
        string button,
        bool flies,
        bool oneLiesBeside = false
    )
    {
        var pieces = play.FillTray(1, "Potato", 8);
        play.SkipTo(Step.Step3);
        play.TapTray(1);
        var served = play.OutOfTray(1);
        if (oneLiesBeside)
            served[0].Transform.Position += new Vector3(.25f, .05f, 0);
        play.Child.Hold("Tray1");
        play.Child.Carry(play.World.Screen.Size.Value / 2);
        if (flies)
        {
            play.Child.LetGo();
            foreach (var piece in play.Tray(1).Outside!.Pieces.Skip(4).ToArray())
                Publish(new UndoIngredientEvent { Entity = piece });
        }

        // The buttons ignore a second finger's tap; the back key and the rules switch their toggles.
        play.Resolve<StageToggleEntities>().GetStageToggle(button)!.IsOn = true;
        play.Child.Wait(2);
        if (!flies)
            play.Child.LetGo();

        var home =
            button == "NextButton"
                ? pieces.Except(served.Skip(oneLiesBeside ? 1 : 0)).ToArray()
                : pieces;
        Assert.Equal(home.Length, Tray.SerializedItems.Count);
        Assert.All(
            pieces,
            piece =>
                Assert.Equal((true, !home.Contains(piece)), (piece.IsAlive(), piece.ActiveSelf))
        );
        Assert.Null(Tray.Outside);
    }

    [Fact]
    public void Another_stage_at_the_same_view_is_no_leaving_and_giving_up_takes_everything_away()
    {
        // Only the pasta's first and third stage on the island share one.
        play.GiveUp();
        play.OrderAndSkipTo("Pasta", Step.Step2);
        play.FillTray(1, "Banana", 3);
        play.SkipTo(Step.Step3);
        play.TapTray(1);
        play.SkipTo(Step.Step3, Stage.Stage3);
        play.Child.Wait(1);
        var laid = Assert.Single(play.OutOfTray(1));
        Assert.False(play.CanTouch("Container/Handle"));

        play.SkipTo(Step.None);
        Assert.False(laid.ActiveSelf);
        Assert.Equal(
            (null, 0, 0),
            (Tray.ItemTemplate.Value, Tray.SerializedItems.Count, Tray.ItemData.Count)
        );
    }

    [Fact]
    public void Lettuce_is_carried_nearer_to_the_child_than_other_food()
    {
        play.FillTray(1, "Lettuce");
        play.FillTray(2, "Corn");
        play.GoTo(Stove);
        var tool = Tray.Get<DragComponent>()!;

        play.TapTray(1);
        Assert.Equal(.1f, tool.DragOffset.Length(), tolerance: .0001f);
        play.TapTray(2);
        Assert.Equal(Vector3.Zero, tool.DragOffset);
    }

    private static Vector3 MiddleOf(SceneObject piece) => piece.Get<MeshRenderer>()!.Bounds.Center;

    private void Publish<T>(T message)
        where T : class => play.Resolve<IEventSystem>().Publish(message);

    /// <summary>Like "Lemon Pieces 3 sealed".</summary>
    private string Shown(int number)
    {
        var dish = play.Tray(number).SceneObject.Find("Dish")!;
        var icon = dish.Find("Icons")!.Children.SingleOrDefault();
        string?[] parts =
        [
            icon?.Name,
            icon?.Children.Single(picture => picture.ActiveSelf).Name,
            dish.GetInChildren<Text>()?.Content,
            dish.Find("Seal")!.Transform.LocalScale.X > .5f ? "sealed" : null,
        ];
        return string.Join(' ', parts.OfType<string>());
    }
}
