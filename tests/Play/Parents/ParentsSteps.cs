using System.Globalization;
using Saucepan.Engine.Ui;
using Tav.Base.ParentsLock.Core;

namespace Saucepan.Play.Parents;

/// <summary>What a parent does to get behind the gate.</summary>
public static class ParentsSteps
{
    /// <summary>Taps the parents' button once it has grown, and waits until the gate takes input.</summary>
    public static void OpenGate(this PlayedGame play)
    {
        play.Child.WaitUntil(
            () =>
                play.CanTouch("ForParents") && play.Find("ForParents").Get<Button>()!.Interactable,
            "the parents' button"
        );
        play.Child.Tap("ForParents");
        play.WaitForGate();
    }

    public static void WaitForGate(this PlayedGame play) =>
        play.Child.WaitUntil(() => play.Gate() is { IsInteractable: true }, "the gate", 3);

    /// <summary>Null while none is up.</summary>
    public static TavParentsLockBase? Gate(this PlayedGame play) =>
        play.Child.TryFind("Gate")?.Get<TavParentsLockBase>();

    public static void EnterDigits(this PlayedGame play, int number)
    {
        foreach (var digit in number.ToString(CultureInfo.InvariantCulture))
            play.Child.Tap($"Key{digit}");
    }

    /// <summary>The year gate, which is opening or open.</summary>
    public static void PassGate(this PlayedGame play)
    {
        play.WaitForGate();
        play.EnterDigits(1985);
        play.Child.WaitUntil(() => play.Gate() == null, "the gate to go", 1);
    }

    /// <summary>From the title.</summary>
    public static void OpenCenter(this PlayedGame play)
    {
        play.OpenGate();
        play.PassGate();
    }

    /// <summary>From the title.</summary>
    public static void OpenSettings(this PlayedGame play)
    {
        play.OpenCenter();
        play.Child.Tap("Secondary/TavGameSettings");
    }
}
