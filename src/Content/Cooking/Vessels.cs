using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Content.Cooking;

/// <summary>Everything in the kitchen that catches food, under "Vessels/Pot" and so on.</summary>
internal static class Vessels
{
    private const SteamContainerType Heated = SteamContainerType.WithHeater;
    private const SteamContainerType Served = SteamContainerType.WithoutHeater;

    internal static readonly VesselTemplate[] All =
    [
        new(AbsorbType.Pot, Pots.Pot) { Steam = Heated },
        new(AbsorbType.Pan, Pots.Pan) { Steam = Heated, IsFlat = true },
        new(AbsorbType.DeepFryer, Pots.DeepFryer)
        {
            Steam = Heated,
            Splashes = true,
            IsFlat = true,
        },
        new(AbsorbType.Wok, Pots.Wok) { Steam = Heated },
        new(AbsorbType.Strainer, Pots.Strainer) { Steam = Served },
        new(AbsorbType.PizzaStone, Crockery.PizzaPlate) { IsServed = true },
        new(AbsorbType.Oven, Trays.OvenPlate) { IsFlat = true, StackHeight = .2f },
        new(AbsorbType.CuttingBoard, Trays.CuttingBoard),
        new(AbsorbType.BBQ, Trays.BarbecuePlate)
        {
            Steam = Heated,
            IsFlat = true,
            StackHeight = .2f,
        },
        new(AbsorbType.Blender, new(BlenderModel.Prop, BlenderModel.Hollow)) { StackHeight = .52f },
        new(AbsorbType.Plate, Crockery.DottedPlate)
        {
            Steam = Served,
            IsServed = true,
            FallHeight = new(.09f, .14f),
        },
        new(AbsorbType.SandwichPlate, Crockery.SandwichPlate)
        {
            IsServed = true,
            StackHeight = .5f,
        },
        new(AbsorbType.Bowl, Crockery.SaladBowl)
        {
            Steam = Served,
            IsServed = true,
            StackHeight = .25f,
        },
        new(AbsorbType.TrashCan, new(Bin.Prop, Bin.Hollow)),
    ];

    public static VesselTemplate Of(AbsorbType type) =>
        Array.Find(All, vessel => vessel.Type == type)!;

    public static void Register(World world)
    {
        foreach (var vessel in All)
            world.Resources.Register($"Vessels/{vessel.Type}", vessel.Make);
        world.Resources.Register("Effects/Splash", Steams.MakeSplash);
        KernelSystems.Authored<AbsorberSteamSystem>(world).IndividualParticleTemplate =
            Steams.MakePuff();
    }
}
