using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>A grid whose last line, if it isn't full, is aligned on its own: centred, it stands in the middle.</summary>
public sealed class TavCustomGridLayoutGroup : GridLayout
{
    public TavCustomGridLayoutGroup() =>
        (Constraint, ConstraintCount) = (GridConstraint.Flexible, 2);

    protected override bool AlignsLastLine => true;
}
