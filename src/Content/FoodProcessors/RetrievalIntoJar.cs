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
    private (InputAnchorComponent? DropPoint, bool SendsHome) usual;

    protected override void OnEnable()
    {
        retriever = World.Scenes.FindObject(IslandsRetriever)?.Get<ObjectRetrieverComponent>();
        if (retriever == null)
            return;
        usual = (retriever.InputAnchor, retriever.SendsHome);
        (retriever.InputAnchor, retriever.SendsHome) = (Get<InputAnchorComponent>(), false);
    }

    protected override void OnDisable()
    {
        if (retriever.IsAlive())
            (retriever.InputAnchor, retriever.SendsHome) = usual;
    }
}
