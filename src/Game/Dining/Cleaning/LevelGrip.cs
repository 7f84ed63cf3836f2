using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>A finger's hold on a thing that slides on the level at which it was touched, without jumping to the finger.</summary>
internal readonly struct LevelGrip(Camera camera, Vector3 thing, Vector2 finger)
{
    private readonly Vector2 offset = camera.WorldToScreen(thing).AsVector2() - finger;

    /// <summary>Where the thing belongs for a finger at this place; null above the horizon.</summary>
    public Vector3? PlaceFor(Vector2 position) =>
        camera.ScreenRay(position + offset).Meet(thing, Vector3.UnitY);
}
