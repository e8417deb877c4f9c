namespace Tolvar.Shared;

/// <summary>A response with its own set of outcomes. Their numeric values are part of the protocol, so they must not change.</summary>
public class ApiResponseEnum<T>(T type) : ApiResponseBase where T : struct, Enum
{
    public T Type = type;
}
