using Saucepan.Content.Rooms;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Recipes;

/// <summary>
/// One stage of a recipe: where the camera looks, and which toggles it switches, each named by the end of its path.
/// Overview button and dishware need no mention; what is said here comes after them.
/// </summary>
internal sealed record StageEntry(CameraTargetTag Camera)
{
    /// <summary>A stage with a view of its own.</summary>
    public StageEntry(Viewpoint view)
        : this(view.Tag) => View = view;

    /// <summary>Null: the station's usual view.</summary>
    public Viewpoint? View { get; }

    /// <summary>Fingers push loose food about on the island.</summary>
    public bool HasFingers { get; init; } = true;

    /// <summary>Food comes out of the trays here.</summary>
    public bool HasTrays { get; init; }

    /// <summary>The child may go on without doing anything.</summary>
    public bool OffersNext { get; init; }

    /// <summary>On while the camera rests at this stage, and off at every stage that doesn't name them.</summary>
    public string[] Shows { get; init; } = [];

    /// <summary>Switched on when the camera rests here, and left so. For one-shots too, like a movable's target.</summary>
    public string[] On { get; init; } = [];

    /// <summary>Switched off when the camera rests here.</summary>
    public string[] Off { get; init; } = [];

    /// <summary>Switched on as the camera sets out for this stage; never, if it is at that view already.</summary>
    public string[] OnSettingOut { get; init; } = [];

    /// <summary>Switched off as the camera sets out.</summary>
    public string[] OffSettingOut { get; init; } = [];

    /// <summary>The back button leads so many entries up the list.</summary>
    public int UndoStages { get; init; } = 1;
}
