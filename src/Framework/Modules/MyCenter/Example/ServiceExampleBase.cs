/*
 * Shows how a service joins the center and leaves it again. Enable builds a screen and an item
 * from templates, then calls the subclass's Register, which publishes the item as a primary or a
 * secondary service. ShowOverlay and HideOverlay switch the screen and take or release the back
 * key along with it. Disable, called directly or by OnAllServicesDisabled, undoes all of this and
 * relies on Enable having run.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.EventAggregator;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.MyCenter.Example;

/// <summary>The least that a service does: a card in the center, and a screen with its name.</summary>
public abstract class ServiceExampleBase(string itemTemplate)
{
    public const string OverlayTemplate = "ExampleServiceOverlay";

    private SceneObject overlay = null!;
    private IDisposable? backKey;
    private string serviceName = "";

    public void Enable(string name, int order)
    {
        serviceName = name;
        overlay = PersistentObject.From(OverlayTemplate);
        overlay.GetInChildren<Text>()!.Content = name;
        overlay.GetInChildren<Button>()!.Clicked.Subscribe(_ => HideOverlay());
        // The screen starts hidden. No back key has been taken yet, which is why HideOverlay
        // accepts a null handle.
        HideOverlay();
        var item = PersistentObject.Dormant(itemTemplate);
        // The item is still dormant, so the search for its text has to include inactive objects.
        item.GetInChildren<Text>(includeInactive: true)!.Content = name;
        Register(name, order, item.Get<RectTransform>()!);
        GetEvent<OnAllServicesDisabled>().Subscribe(Disable);
    }

    public void Disable()
    {
        // Unsubscribes first, so that after a direct call the event doesn't run this again on a
        // destroyed overlay.
        GetEvent<OnAllServicesDisabled>().Unsubscribe(Disable);
        GetEvent<OnServiceRemovalRequested>().Publish(serviceName);
        // Releases the back key if the screen was open; otherwise the key would still lead to
        // HideOverlay on a destroyed object.
        HideOverlay();
        overlay.Destroy();
    }

    /// <summary>
    /// Called once by Enable, after the overlay exists and the item has its text. An implementation
    /// publishes the item and sees to it that a tap leads to ShowOverlay.
    /// </summary>
    protected abstract void Register(string name, int order, RectTransform item);

    protected void ShowOverlay()
    {
        overlay.SetActive(true);
        // The handle is kept because disposing it is how HideOverlay gives the back key up again.
        backKey = overlay.World.Keyboard.Back.Serve(ScreenLayer.Service, HideOverlay);
    }

    private void HideOverlay()
    {
        overlay.SetActive(false);
        backKey?.Dispose();
    }
}

/// <summary>Brings its own button.</summary>
public sealed class PrimaryServiceExample() : ServiceExampleBase(Template)
{
    public const string Template = "ExamplePrimaryServiceButton";

    protected override void Register(string name, int order, RectTransform item)
    {
        item.SceneObject.Name = name;
        // The event for primary services carries no callback, so the item's own button has to be
        // wired here.
        item.Get<Button>()!.Clicked.Subscribe(_ => ShowOverlay());
        GetEvent<OnPrimaryServiceInitialized>().Publish(name, order, item);
    }
}

/// <summary>Lets the center put its content on a card.</summary>
public sealed class SecondaryServiceExample() : ServiceExampleBase(Template)
{
    public const string Template = "ExampleSecondaryServiceContent";

    /// <summary>
    /// ShowOverlay goes along as the callback, so unlike the primary example this one subscribes to
    /// no button.
    /// </summary>
    protected override void Register(string name, int order, RectTransform item) =>
        GetEvent<OnSecondaryServiceInitialized>().Publish(name, order, item, ShowOverlay);
}
