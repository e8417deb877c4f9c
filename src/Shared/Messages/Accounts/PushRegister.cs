namespace Tolvar.Shared;

/// <summary>Registers this device for push notifications.</summary>
public class PushRegisterRequest : ApiRequestBase
{
    public string? Token;
    public string? DeviceId;
    public string? Platform;
}

public class PushRegisterResponse : ApiResponseBase;

public class PushUnregisterRequest : ApiRequestBase;

public class PushUnregisterResponse : ApiResponseBase;
