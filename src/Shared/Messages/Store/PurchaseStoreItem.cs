namespace Tolvar.Shared;

/// <summary>Buys a map.</summary>
public class PurchaseStoreItemRequest : ApiRequestBase
{
    public Guid StoreItemId;
}

public class PurchaseStoreItemResponse(PurchaseStoreItemResponse.Outcome type) : ApiResponseEnum<PurchaseStoreItemResponse.Outcome>(type)
{
    /// <summary>The balance after the purchase.</summary>
    public long NewCoinsAmount;

    public enum Outcome { UnknownError = -1, Success = 0, ItemNotFound = 1, NotEnoughCurrency = 2, AlreadyOwned = 3, DatabaseError = 4 }
}

/// <summary>Part of the protocol, but never sent by the game.</summary>
public class ViewStoreItemRequest : ApiRequestBase
{
    public Guid StoreItemId;
}
