using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Takes the answer to one request on any thread, and hands it on once, in a later tick.</summary>
public sealed class TavPermissionCallBackAndroid(string permission, Action<string, string> onResult)
{
    private readonly World world = World.Current;
    private bool isDelivered;

    /// <param name="result">The name of a <see cref="TavPermissionStatus"/>.</param>
    public void OnRequestPermissionResult(string result) =>
        world.Queue.Post(() =>
        {
            if (isDelivered)
                return;
            isDelivered = true;
            onResult(permission, result);
        });
}
