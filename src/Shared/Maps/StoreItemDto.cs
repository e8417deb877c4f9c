namespace Tolvar.Shared;

public class StoreItemDto
{
    public Guid StoreItemId;

    public long Price;   // coins
    public long Purchases;
}
