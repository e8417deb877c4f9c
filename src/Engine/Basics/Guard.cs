namespace Engine;

/// <summary>Calls code that may throw and logs any exception, so one faulty component can't stop the others.</summary>
static class Guard
{
    public static void Call(Component component, Hook hook)
    {
        try
        {
            component.Dispatch(hook);
        }
        catch (Exception e)
        {
            Report(component.Path, e);
        }
    }

    public static void Call<T>(Component component, T argument, Action<Component, T> action)
    {
        try
        {
            action(component, argument);
        }
        catch (Exception e)
        {
            Report(component.Path, e);
        }
    }

    public static void Report(string location, Exception e) => EngineLog.Error($"{location}: {e}");
}
