using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Tav.MyCenter.Core.UI;

/// <summary>A service's item in one of the center's lists.</summary>
public sealed record ServiceObject(string ID, int Order, RectTransform ObjectTransform)
{
    public event Action<ServiceObject>? OnServiceRemoved;

    public void Remove() => OnServiceRemoved?.Invoke(this);
}

/// <summary>Keeps the items below its object sorted by their order; equal ones stay as they came.</summary>
public class ServiceObjectController : Behaviour
{
    private readonly List<ServiceObject> services = [];

    public ServiceObject AddNewServiceObject(string id, int order, RectTransform element)
    {
        var service = new ServiceObject(id, order, element);
        service.OnServiceRemoved += HandleOnServiceRemoved;
        element.SceneObject.SetParent(SceneObject, keepWorldPose: false);
        services.Insert(services.FindLastIndex(other => other.Order <= order) + 1, service);
        foreach (var (index, item) in services.Index())
            item.ObjectTransform.SceneObject.SiblingIndex = index;
        return service;
    }

    private void HandleOnServiceRemoved(ServiceObject service)
    {
        service.OnServiceRemoved -= HandleOnServiceRemoved;
        services.Remove(service);
        service.ObjectTransform.SceneObject.SetActive(false);
        service.ObjectTransform.SceneObject.Destroy();
    }
}

/// <summary>The list that also puts a service's content on a card.</summary>
public sealed class SecondaryServiceObjectController : ServiceObjectController
{
    public const string DefaultSecondaryServiceButtonName = "MyCenterSecondaryServiceButton";

    /// <summary>The card is named after the service.</summary>
    public ServiceObject AddNewServiceObject(
        string id,
        int order,
        RectTransform buttonContent,
        Action onTap
    )
    {
        var card = PersistentObject.Dormant(DefaultSecondaryServiceButtonName);
        card.Name = id;
        var button = card.Get<Button>()!;
        button.Clicked.Subscribe(_ => onTap());
        buttonContent.SceneObject.SetParent(button.Face?.SceneObject ?? card, keepWorldPose: false);
        return AddNewServiceObject(id, order, card.Get<RectTransform>()!);
    }
}
