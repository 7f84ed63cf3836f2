/*
 * Gives plays the steps of a blender run as extension methods: fill the jar from the trays, start
 * the motor, wait for its end and drag the blend out. Blend joins start and wait; the two stand
 * alone for plays that look at the machine while it runs.
 */
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Kitchen;

/// <summary>What plays do at the blender.</summary>
public static class BlenderSteps
{
    public static FoodProcessorComponent Processor(
        this PlayedGame play,
        string machine = "JuiceBar/Blender"
    ) => play.Find(machine).Get<FoodProcessorComponent>()!;

    /// <summary>Fills the first trays with these foods, and taps them into the jar.</summary>
    public static void FillJar(this Playthrough play, string[] foods, int pieces = 1)
    {
        // Trays count from 1 and the array from 0, so foods[0] goes through tray 1.
        for (var tray = 1; tray <= foods.Length; tray++)
        {
            play.FillTray(tray, foods[tray - 1], pieces);
            play.TapTray(tray);
        }
    }

    /// <summary>Presses a button from 1 to 3, and waits until the run is over.</summary>
    public static void Blend(this PlayedGame play, int power = 3)
    {
        play.StartMotor(power);
        play.WaitForMotor();
    }

    public static void StartMotor(
        this PlayedGame play,
        int power = 3,
        string machine = "JuiceBar/Blender"
    )
    {
        play.Child.Tap($"{machine}/Power{power}");
        // Fails at once with the jar's contents, rather than later with a wait for a run that has
        // not begun.
        Assert.True(
            play.Processor(machine).CurrentAmount.Value > 0,
            "The motor doesn't start; the jar holds "
                + string.Join(
                    ", ",
                    play.Processor(machine).Absorber.Items.Select(static item => item.Name)
                )
        );
    }

    /// <summary>
    /// The speed is 0 before a run too, so the motor must have been started first.
    /// </summary>
    public static void WaitForMotor(this PlayedGame play, string machine = "JuiceBar/Blender")
    {
        var speed = play.Processor(machine).CurrentProcessingSpeed;
        play.Child.WaitUntil(() => speed.Value == 0, "the end of the run", 15);
    }

    public static void DragBlendToTray(this Playthrough play, int tray)
    {
        // The trays must be open before the place of the target tray is looked up.
        play.OpenTrays();
        play.Child.Drag(play.Child.PlaceOf("Blender/Blend"), play.Child.PlaceOf($"Tray{tray}"), .3);
    }
}
