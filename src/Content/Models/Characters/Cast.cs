namespace Saucepan.Content.Models.Characters;

/// <summary>Everyone who comes to eat, and the mascot.</summary>
public static class Cast
{
    public static readonly IReadOnlyList<CharacterModel> Everyone =
    [
        Pim.Model,
        Tumbo.Model,
        Lulo.Model,
        Quessa.Model,
        Moku.Model,
    ];

    /// <summary>Makes all their meshes now, side by side.</summary>
    public static void Prepare() => Parallel.ForEach(Everyone, character => character.Prepare());
}
