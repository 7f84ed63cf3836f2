using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Sounds;

/// <summary>The game's ears: sounds with a place in the world are heard from where its object is.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnable() => World.Sounds.Ears = Transform;

    protected override void OnDisable()
    {
        if (World.Sounds.Ears == Transform)
            World.Sounds.Ears = null;
    }
}
