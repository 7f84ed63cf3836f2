using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.OpenKitchen;

/// <summary>Invites the child to a station it has not visited yet.</summary>
public sealed class OpenKitchenHintComponent : ComponentBehaviour
{
    [Persistent]
    public CameraTargetTag Tag;

    public ReactiveValue<bool> IsHinting { get; } = new();
}
