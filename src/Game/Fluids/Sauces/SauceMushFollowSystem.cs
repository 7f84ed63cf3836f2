using Saucepan.Engine.Animation;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>While its portion is lifted, a blob's lower joint stays behind on the dishware, so that it stretches.</summary>
public sealed class SauceMushFollowSystem : SystemBehaviour
{
    private Group blobs = null!;

    protected override void OnInitialize() =>
        blobs = CreateGroup(typeof(SauceMushComponent), typeof(Animator));

    protected override void OnEnable() => ForEach(blobs, SetUpBlob);

    private void SetUpBlob(IEntity entity)
    {
        var blob = entity.Require<SauceMushComponent>();
        var (top, bottom) = (blob.TopJoint!, blob.BottomJoint!);
        var rest = bottom.LocalPosition;
        blob.IsSelected.Subscribe(isSelected =>
            {
                var own = blob.SceneObject;
                bottom.SceneObject.SetParent(isSelected ? own.Parent?.Parent : own);
                top.LocalPosition = rest;
            })
            .AddTo(Disposer, blob);
    }
}
