using Mirevale.Data.Records;

namespace Mirevale.Economy.Store;

/// <summary>Changes which products of a shop group are selected, and raises an event for each change. Doesn't enforce the group's limits.</summary>
public class ShopGroupController(ShopGroup model)
{
    public event Action<ShopGroupController>? OnChanged;

    public ShopGroup Model { get; private set; } = model;

    public IReadOnlyList<string> SelectedProducts => Model.SelectedProductIds;

    public string? GroupId => Model.GroupId;

    public void Add(IEnumerable<string> ids)
    {
        Model.SelectedProductIds.AddRange(ids);
        OnChanged?.Invoke(this);
    }

    public void Remove(string id)
    {
        Model.SelectedProductIds.Remove(id);
        OnChanged?.Invoke(this);
    }

    public void RemoveAt(int index)
    {
        Model.SelectedProductIds.RemoveAt(index);
        OnChanged?.Invoke(this);
    }

    public void Clear()
    {
        Model.SelectedProductIds.Clear();
        OnChanged?.Invoke(this);
    }

    public void SetModel(ShopGroup model) => Model = model;
}
