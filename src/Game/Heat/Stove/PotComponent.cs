using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat.Stove;

public sealed class PotComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? Water;
}

public sealed class WokPanComponent : ComponentBehaviour;
