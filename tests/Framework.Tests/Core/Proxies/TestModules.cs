using Tav.Base;

namespace Saucepan.Framework.Tests.Core.Proxies;

/// <summary>A module of the framework that has a section in the configuration, but never answers.</summary>
public sealed class SilentModule : SilentProxy
{
    public override string GetModuleKey() => "TavOla";
}

/// <summary>A module of the game that reports like the framework's.</summary>
public class GameModule : TavBaseGameProxy
{
    public override string ModuleKey { get; set; } = "Game";
}

/// <summary>A module of the game that never answers.</summary>
public sealed class SilentGameModule : GameModule
{
    public override string ModuleKey { get; set; } = "SilentGame";

    public override void Initialize() { }
}

public abstract class SilentProxy : ITavBaseModuleProxy
{
    public abstract string GetModuleKey();

    public void Initialize() { }

    public void Launch() { }

    public bool IsModuleOnScreen() => false;

    public bool IsModuleInTheBackground() => false;

    public bool TryMoveModuleToScreen() => false;

    public bool TryMoveModuleToBackground() => false;
}
