using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Tav.Base.Language;

namespace Saucepan.Game.Flow.Intro;

/// <summary>The title in one language: a canvas with an animator on its root and the start button below.</summary>
public sealed record IntroUIData(TavBaseLanguage Language, SceneObject? Template);

/// <summary>States that every animator of the title has.</summary>
public static class IntroStates
{
    public static readonly int Entry = Animator.Hash("Base Layer.Entry");

    /// <summary>At rest after it.</summary>
    public static readonly int Idle = Animator.Hash("Base Layer.Idle");
}

public static class IntroLayerInts
{
    public const int BaseLayer = 0;
}
