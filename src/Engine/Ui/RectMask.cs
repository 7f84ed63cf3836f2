using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Cuts off what lies below its object outside its rectangle, for eyes and pointers alike.</summary>
public sealed class RectMask : Component;
