using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes;

/// <summary>What lettuces and breads share: the child picks one on display, and a working copy of that name takes its place.</summary>
internal static class DisplayChoices
{
    public static void ShowSelection(IEntity choice, bool isSelected)
    {
        if (choice.GetComponent<Animator>() is not { Controller: not null } animator)
            return;
        if (isSelected)
            animator.Select();
        else
            animator.Deselect();
    }

    /// <summary>Null if nothing is chosen.</summary>
    public static SceneObject? TemplateOf(IEntity? chosen, SceneObject[] templates) =>
        Array.Find(templates, template => template.Name == chosen.OwnObject()?.Name);

    /// <summary>The object on display that a working copy stands in for.</summary>
    public static SceneObject? DisplayOf(SceneObject copy, Group choices) =>
        choices
            .Entities.Select(static choice => choice.OwnObject())
            .FirstOrDefault(thing =>
                thing != null
                && thing != copy
                && copy.Name.StartsWith(thing.Name, StringComparison.Ordinal)
            );
}
