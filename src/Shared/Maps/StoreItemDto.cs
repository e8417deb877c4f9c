namespace Tolvar.Shared;

public class StoreItemDto
{
    public Guid StoreItemId;

    /// <summary>In coins.</summary>
    public long Price;
    public long Purchases;
}
