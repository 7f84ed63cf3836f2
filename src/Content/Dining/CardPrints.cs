using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Menu;

namespace Saucepan.Content.Dining;

/// <summary>
/// Rules put a card on its page, and take it off, from one tick to the next. Its prints swell there, and when the book
/// shuts, they stay on their page and are pressed flat.
/// </summary>
internal sealed class CardPrints : Behaviour, ILateUpdated
{
    /// <summary>After the card has gone. The book is shut by the last of them, or under a cover.</summary>
    private const float PressingBegins = .1f,
        IsPressed = .4f,
        IsShut = .7f;

    private bool wasOnPage;
    private Vector3 place;

    // Only while the book shuts.
    private Transform? page;
    private float seconds;

    public void OnLateUpdate()
    {
        var card = Transform.Parent!;
        // The other cards wait metres away from the book.
        var isOnPage = card.LocalPosition.Length() < 1;
        if (isOnPage && !wasOnPage)
        {
            LeavePage();
            Transform.LocalScale = new(.3f);
            Transform.ScaleTo(Vector3.One, .25).Eased(Ease.OutBack);
        }
        else if (wasOnPage && !isOnPage)
            StayUnlessTurned(card.Parent!);
        wasOnPage = isOnPage;
        if (isOnPage)
            place = card.LocalPosition;
        if (page != null)
            Follow(page);
    }

    private void StayUnlessTurned(Transform book)
    {
        if (SceneObject.GetInParents<FoodMenuComponent>()!.IsOrdering.Value)
            return;
        page = book.SceneObject.FindDeep(place.X < 0 ? "Left" : "Right")!.Transform;
        place = page.InverseTransformPoint(book.TransformPoint(place));
        seconds = 0;
    }

    private void Follow(Transform page)
    {
        (Transform.Position, Transform.Rotation) = (page.TransformPoint(place), page.Rotation);
        var pressed = (seconds - PressingBegins) / (IsPressed - PressingBegins);
        Transform.LocalScale = new(1, 1, 1 - .95f * Math.Clamp(pressed, 0, 1));
        seconds += Clock.Delta;
        if (seconds > IsShut)
            LeavePage();
    }

    private void LeavePage()
    {
        page = null;
        (Transform.LocalPosition, Transform.LocalRotation) = (default, Quaternion.Identity);
    }
}
