/*
 * Ties a button to its tool, and gives tools' names from a table made once.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>A picture button that puts its tool on the barbecue.</summary>
public sealed class BarbecueToolComponent : ToolButtonComponent
{
    [Persistent]
    public BarbecueToolType ToolType;
}

public static class BarbecueToolUtilities
{
    public static readonly IReadOnlyDictionary<BarbecueToolType, string> IDStringTable =
        NameTable.Of<BarbecueToolType>();

    /// <summary>
    /// A value outside the enumeration isn't in the table and becomes its number: 7 gives "7".
    /// </summary>
    public static string AsString(this BarbecueToolType type) =>
        IDStringTable.GetValueOrDefault(type) ?? type.ToString();
}
