using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Mirevale.Unused;

public static class MDebug
{
    /// <summary>Notes that the calling method was reached, and with what. One so small that the compiler takes it into its own caller goes by that one's name.</summary>
    /// <param name="values">Of its parameters, in their order.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogCurrentMethod(string? prefix = null, params object?[] values)
    {
        MethodBase method = new StackFrame(1).GetMethod()!;
        IEnumerable<string> parameters = method.GetParameters().Zip(values, static (parameter, value) =>
            $"\n{parameter.ParameterType.Name} {parameter.Name} = {(value is null ? "null" : $"Type {value.GetType().Name}")}");
        EngineLog.Info($"{(prefix is null ? "" : $"[{prefix}] ")}Method: {method.Name}{string.Concat(parameters)}");
    }
}
