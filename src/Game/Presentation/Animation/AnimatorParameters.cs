using System.Runtime.CompilerServices;
using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>The parameters through which the game steers its animators. A field is named like its parameter.</summary>
public static class AnimatorParameters
{
    public const string RandomReactionString = "RandomReaction";

    // Customers: on and off.
    public static readonly int WatchingFridge = Number();
    public static readonly int ReactionToSelection = Number("ReactingToSelection");
    public static readonly int Walking = Number();
    public static readonly int Knocking = Number();
    public static readonly int Sitting = Number();
    public static readonly int WaitingForOrder = Number();
    public static readonly int FollowFood = Number();
    public static readonly int CatchFood = Number();
    public static readonly int Swallow = Number();
    public static readonly int Eat = Number();
    public static readonly int CrossFeeding = Number();
    public static readonly int Pay = Number();
    public static readonly int Agree = Number();
    public static readonly int Ordered = Number();

    // Customers: whole numbers.
    public static readonly int SeatPosition = Number();
    public static readonly int CurrentAffectionLevel = Number();
    public static readonly int TotalAffectionLevel = Number();
    public static readonly int SpicyLevel = Number();
    public static readonly int PepperLevel = Number();
    public static readonly int SourLevel = Number();
    public static readonly int SaltyLevel = Number();
    public static readonly int RandomReaction = Number(RandomReactionString);
    public static readonly int FoodAffordance = Number("FoodType");

    // Customers: by degrees.
    public static readonly int Mouth = Number();
    public static readonly int NeckX = Number();
    public static readonly int NeckY = Number();
    public static readonly int MovementDirection = Number();

    // Panels, buttons, doors and tools.
    public static readonly int IsOn = Number();
    public static readonly int IsOpen = Number();
    public static readonly int IsSelected = Number();
    public static readonly int IsNotified = Number();
    public static readonly int IsHinting = Number();
    public static readonly int IsConfirming = Number();
    public static readonly int Add = Number();
    public static readonly int HasAdded = Number();
    public static readonly int Drag = Number();
    public static readonly int Back = Number();
    public static readonly int Spawn = Number();
    public static readonly int Stars = Number();

    // Stations.
    public static readonly int IsMoving = Number();
    public static readonly int IsStirFry = Number();
    public static readonly int IsEmptying = Number();
    public static readonly int IsSmoothie = Number();
    public static readonly int IsPouring = Number();
    public static readonly int Melt = Number();
    public static readonly int BBQState = Number("State");
    public static readonly int Power = Number();
    public static readonly int ProcessedPercentage = Number();
    public static readonly int Percent = Number();
    public static readonly int Oil = Number();
    public static readonly int Intensity = Number();
    public static readonly int FallOilRatio = Number("fallOilRatio");
    public static readonly int X = Number();
    public static readonly int Y = Number();

    // States that are played by name.
    public static readonly int HeightAnimation = Number("LiquidHeight");
    public static readonly int MeltCheese = Number();
    public static readonly int Confirming = Number();

    // Offered to controllers, set by nobody.
    public static readonly int RejectFood = Number();
    public static readonly int Eyes = Number();
    public static readonly int Face = Number();
    public static readonly int WaitForFood = Number();
    public static readonly int Temper = Number();
    public static readonly int WaterAngle = Number("Angle");
    public static readonly int Replace = Number();
    public static readonly int Afford = Number();
    public static readonly int CannotAfford = Number();

    private static int Number([CallerMemberName] string name = "") => Animator.Hash(name);
}
