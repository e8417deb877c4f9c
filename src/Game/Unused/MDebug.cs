using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Mirevale.Unused;

public static class MDebug
{
    /// <summary>Logs the name of the calling method and the types of its arguments. If the compiler has inlined that method, logs its caller instead.</summary>
    /// <param name="values">The arguments, in the order of the parameters.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogCurrentMethod(string? prefix = null, params object?[] values)
    {
        MethodBase method = new StackFrame(1).GetMethod()!;
        IEnumerable<string> parameters = method.GetParameters().Zip(values, static (parameter, value) =>
            $"\n{parameter.ParameterType.Name} {parameter.Name} = {(value is null ? "null" : $"Type {value.GetType().Name}")}");
        EngineLog.Info($"{(prefix is null ? "" : $"[{prefix}] ")}Method: {method.Name}{string.Concat(parameters)}");
    }
}
