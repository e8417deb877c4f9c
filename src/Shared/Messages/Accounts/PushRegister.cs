namespace Tolvar.Shared;

/// <summary>Names this device to the service that sends notifications.</summary>
public class PushRegisterRequest : ApiRequestBase
{
    public string? Token;
    public string? DeviceId;
    public string? Platform;
}

public class PushRegisterResponse : ApiResponseBase;

public class PushUnregisterRequest : ApiRequestBase;

public class PushUnregisterResponse : ApiResponseBase;
