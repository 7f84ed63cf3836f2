using Saucepan.Engine.Objects;

namespace Saucepan.Content.Models;

/// <summary>Something authored that can be put into a room.</summary>
internal interface IMakeable
{
    /// <summary>Makes its meshes now; on any thread.</summary>
    void Prepare();

    /// <summary>A new one, dormant until it gets a parent or a scene.</summary>
    SceneObject Make();
}
