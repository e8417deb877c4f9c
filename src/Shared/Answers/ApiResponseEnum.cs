namespace Tolvar.Shared;

/// <summary>An answer with outcomes of its own. Their numbers are sent.</summary>
public class ApiResponseEnum<T>(T type) : ApiResponseBase where T : struct, Enum
{
    public T Type = type;
}
