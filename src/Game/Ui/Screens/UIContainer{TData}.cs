namespace Mirevale.Ui.Screens;

/// <summary>A screen that gets its content from a data object, and reports results through callbacks in it.</summary>
public abstract class UIContainer<TData> : UIContainer where TData : IContainerData
{
    protected TData Data { get; private set; } = default!;

    public override Type DataType => typeof(TData);

    public void SetData(TData data) => Data = data;
}
