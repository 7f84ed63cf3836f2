using Orrin.Scene;
using Saucepan.Content.Dining.Rewards;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Characters;

namespace Saucepan.Content.Dining;

/// <summary>The two places at the table, "Seats/Seat0" and "Seats/Seat1". Only the chairs are part of the room.</summary>
internal static class Seats
{
    public const int Count = 2;

    /// <summary>For the left seat, from the middle of the cloth; the right seat's are mirrored.</summary>
    public static readonly Vector3 Plate = new(-.28f, 0, -.02f),
        Coins = new(-.08f, 0, .28f);

    public static void Build(Scene scene)
    {
        var seats = scene.Add("Seats");
        for (var index = 0; index < Count; index++)
        {
            var seat = new SceneObject($"Seat{index}", seats);
            DiningRoom.PutOnSeat(seat.Transform, index);
            seat.Add(
                new SeatComponent
                {
                    Index = index,
                    PlateAnchor = AddAnchor(seat, index, "PlateAnchor", Plate),
                    CoinAnchor = AddAnchor(seat, index, "CoinAnchor", Coins),
                    HeartParticles = RewardRules.AddHearts(seat),
                }
            );
            seat.Add<EntityBehaviour>();
        }
    }

    /// <summary>A direct child of the seat, on the cloth, facing the child.</summary>
    private static Transform AddAnchor(SceneObject seat, int index, string name, Vector3 left)
    {
        var anchor = new SceneObject(name, seat).Transform;
        anchor.Position =
            FloorPlan.Table
            + new Vector3(index == 0 ? left.X : -left.X, DiningSet.TableHeight, left.Z);
        anchor.Rotation = Quaternion.Identity;
        return anchor;
    }
}
