namespace Mirevale.Ui.Screens;

/// <summary>A screen that receives its content in a data object and returns results through the object's callbacks.</summary>
public abstract class UIContainer<TData> : UIContainer where TData : IContainerData
{
    protected TData Data { get; private set; } = default!;

    public override Type DataType => typeof(TData);

    public void SetData(TData data) => Data = data;
}
