namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Moves the blobs from place to place as a recipe goes on.</summary>
public sealed class SauceMushTransitionSystem : SauceTransitionSystem<SauceMushTarget>
{
    private Group blobs = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        blobs = CreateGroup(typeof(SauceMushComponent), typeof(ViewComponent));
    }

    protected override void Arrive(SauceMushTarget target)
    {
        foreach (var blob in blobs.Entities.ToArray())
            if (blob.Require<SauceMushComponent>().Identity == target.Identity)
                target.Place(blob.ViewTransform());
    }
}
