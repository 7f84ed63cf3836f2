using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;

namespace Saucepan.Content.Models.Characters;

/// <summary>Everyone who comes to eat, and the mascot, as templates under paths like "Characters/Pim".</summary>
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

    public static void Register(World world)
    {
        foreach (var model in Everyone)
            world.Resources.Register($"Characters/{model.Name}", () => Make(model));
    }

    private static SceneObject Make(CharacterModel model)
    {
        var character = model.Make();
        character.Add(new CharacterComponent { ID = Enum.Parse<CharacterID>(model.Name) });
        character.Add<EntityBehaviour>();
        return character;
    }
}
