namespace Tolvar.Shared;

public class PushRegisterRequest : ApiRequestBase
{
    public string? Token;
    public string? DeviceId;
    public string? Platform;
}

public class PushRegisterResponse : ApiResponseBase;

public class PushUnregisterRequest : ApiRequestBase;

public class PushUnregisterResponse : ApiResponseBase;
