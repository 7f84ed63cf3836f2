using Orrin.Scene;
using R3;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Content.Recipes;

/// <summary>Takes the touches on a locked item, and has it rattle. It lies beside the item, whose colliders are all off.</summary>
internal sealed class LockTouch : ComponentBehaviour
{
    [Persistent]
    public UnlockableComponent Item { get; set; } = null!;

    /// <param name="item">Already in its place on the board.</param>
    public static void AddBeside(SceneObject item)
    {
        var box = RecipeItem.BoxAround(item);
        var area = new SceneObject("LockTouch", item.Parent);
        area.Transform.Position = box.Center;
        area.Add(new BoxCollider { IsTrigger = true, Size = box.Size });
        area.Add(new LockTouch { Item = item.Get<UnlockableComponent>()! });
        area.Add(new TouchAnswer { Look = item.Transform, Sound = TouchSounds.Locked });
    }

    protected override void OnStart() =>
        Item
            .IsUnlocked.Subscribe(isUnlocked => Get<BoxCollider>()!.Enabled = !isUnlocked)
            .AddTo(Disposer);
}
