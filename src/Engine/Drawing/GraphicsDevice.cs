namespace Saucepan.Engine.Drawing;

/// <summary>What draws the window, in its maker's words. Without a window all is empty.</summary>
/// <param name="Type">The interface that it is spoken to with.</param>
/// <param name="MemoryMegabytes">0 where the driver doesn't say.</param>
public sealed record GraphicsDevice(
    string Name = "",
    string Type = "",
    string Version = "",
    int MemoryMegabytes = 0
);
