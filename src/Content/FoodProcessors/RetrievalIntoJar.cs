using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Retrieval;

namespace Saucepan.Content.FoodProcessors;

/// <summary>
/// While the juicer stands on the island, all food that comes to rest there goes into its jar: the motor doesn't start
/// while any lies outside, and a finger can't lift it over the rim.
/// </summary>
internal sealed class RetrievalIntoJar : Behaviour
{
    private const string IslandsRetriever = "RecipeWorkplace/Retriever";

    private ObjectRetrieverComponent? retriever;
    private (InputAnchorComponent? DropPoint, bool TakesAll) usual;

    protected override void OnEnable()
    {
        retriever = World.Scenes.FindObject(IslandsRetriever)?.Get<ObjectRetrieverComponent>();
        if (retriever == null)
            return;
        var hidden = retriever.Get<HiddenFoodComponent>()!;
        usual = (retriever.InputAnchor, hidden.TakesAll);
        (retriever.InputAnchor, hidden.TakesAll) = (Get<InputAnchorComponent>(), true);
    }

    protected override void OnDisable()
    {
        if (retriever.IsAlive())
            (retriever.InputAnchor, retriever.Get<HiddenFoodComponent>()!.TakesAll) = usual;
    }
}
