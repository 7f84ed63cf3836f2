using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Content.Touches;

/// <summary>Lets a dish answer for the food that lies in it too, whose presses don't reach the dish.</summary>
internal sealed class DishTouchAnswer : Behaviour, IUpdated
{
    public static void Add(SceneObject dish)
    {
        DrawnTouchAnswer.AddToVessel(dish, TouchSounds.Pop);
        dish.Add<DishTouchAnswer>();
    }

    public void OnUpdate()
    {
        // A portion has an answer of its own.
        if (
            World.Pointer
                is { WentDown: true, Fingers: [{ PressHit.Object: { } touched } finger, ..] }
            && touched
                .GetInParents<DraggableComponent>()
                ?.SceneObject.GetInParents<DishTouchAnswer>() == this
            && touched.GetInParents<DishPartComponent>() == null
        )
            Get<DrawnTouchAnswer>()!.OnPointerDown(finger);
    }
}
