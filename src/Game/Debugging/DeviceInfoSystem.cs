/*
 * Writes facts about the device and its graphics into a text on the screen, rebuilding the whole
 * text each time the quality system reports a performance class.
 */
using System.Text;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Debugging;

/// <summary>Says on the screen what the game runs on, and how much it asks of it.</summary>
public sealed class DeviceInfoSystem : SystemBehaviour
{
    /// <summary>
    /// Kept between reports and cleared at the start of each, so its buffer is used again.
    /// </summary>
    private readonly StringBuilder info = new();

    [Persistent]
    public Text? messageText { get; set; }

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    /// <summary>
    /// Tell runs on every report, so the last line of the text follows later changes of quality.
    /// </summary>
    protected override void OnEnable() =>
        QualitySettingsSystem.Performance.Subscribe(Tell).AddTo(Disposer);

    private void Tell(DevicePerformance performance)
    {
        if (messageText == null)
            return;
        var (device, graphics) = (World.Options.Device, World.Picture.Graphics);
        info.Clear();
        Add("Device Model", device.Model);
        Add("System Memory Size", device.MemoryMegabytes);
        Add("Graphics Device Name", graphics.Name);
        Add("Graphics Device Type", graphics.Type);
        Add("Graphics Device Version", graphics.Version);
        Add("Graphics Memory Size", graphics.MemoryMegabytes);
        Add("Processor Count", device.Processors);
        Add("Quality Settings", performance);
        messageText.Content = info.ToString();
    }

    /// <summary>
    /// Adds one line, such as "Processor Count:8", without a space after the colon.
    /// </summary>
    private void Add(string label, object value) =>
        info.Append(label).Append(':').Append(value).Append('\n');
}
