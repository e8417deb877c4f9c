namespace Mirevale.Ui.Screens;

/// <summary>A screen that reads all it shows from its data, and reports through the callbacks in it.</summary>
public abstract class UIContainer<TData> : UIContainer where TData : IContainerData
{
    protected TData Data { get; private set; } = default!;

    public override Type DataType => typeof(TData);

    public void SetData(TData data) => Data = data;
}
