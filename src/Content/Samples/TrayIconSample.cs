using Saucepan.Content.Inventory;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Saucepan.Content.Samples;

/// <summary>Every food's icon in a tray at its true size, whole and in pieces.</summary>
internal static class TrayIconSample
{
    public static readonly SceneDefinition Definition = new("Samples/TrayIcons", Build);

    private const int Columns = 10;

    private static readonly string[] Blends = ["F2637E", "FFC94A", "8BCF55"];

    private static void Build(Scene scene)
    {
        var screen = Controls.Screen("Icons");
        Controls
            .Element(screen, "Paper", RectTransform.Filling())
            .Add(new Image { Color = Color.Hex("FFF8EA") });
        var place = 0;
        foreach (var icon in TrayIcons.MakeAll())
        {
            if (icon.Name == TrayIcons.Blended)
                ShowBlend(icon.Find("Pieces")!);
            else
            {
                ShowSlices(icon.Find("Pieces")!, FoodCatalog.Get(icon.Name).Sliced!.Slice);
                Show(screen, icon, "Pieces", place++);
            }
            var dish = Show(screen, icon, "Whole", place++);
            dish.Find("Amount")!.SetActive(true);
            dish.GetInChildren<Text>(includeInactive: true)!.Content = $"{place / 2 + 1}";
            dish.Find("Seal")!.SetActive(place % Columns == 0);
        }
        scene.Add(screen);
    }

    private static SceneObject Show(SceneObject screen, SceneObject icon, string hidden, int place)
    {
        var at = new Vector2(place % Columns - 4.5f, 3 - place / Columns) * ScreenPlan.Spacing;
        var dish = Tray.AddLook(Controls.Element(screen, "Tray", new(new(.5f), at, Vector2.One)));
        var copy = icon.Copy();
        copy.SetParent(dish.Find("Icons"), keepWorldPose: false);
        copy.Find(hidden)?.SetActive(false);
        dish.Find("Seal")!.SetActive(false);
        return dish;
    }

    private static void ShowSlices(SceneObject pieces, Mesh slice)
    {
        foreach (var (i, piece) in pieces.Children.Index())
            piece.Get<Image>()!.Artwork = TrayIcons.DrawPiece(slice, i);
    }

    private static void ShowBlend(SceneObject pieces)
    {
        foreach (var (i, piece) in pieces.Children.Index())
            piece.Get<Image>()!.Texture = TrayIcons.DrawBlendedPiece(
                Color.Hex(Blends[i % Blends.Length])
            );
    }
}
