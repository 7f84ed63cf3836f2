using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Content.Serving;

/// <summary>Dots that missed the food lie on the dishware itself. They go when that is put away.</summary>
internal sealed class DotWiper : Behaviour
{
    protected override void OnDisable()
    {
        foreach (var child in SceneObject.Children)
            if (child.Get<ParticleSystem>() != null)
                child.Destroy();
    }
}
