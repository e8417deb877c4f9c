namespace Tolvar.Shared;

public class DailyCoinsStep
{
    public int Amount;

    /// <summary>The template that shows the step.</summary>
    public string? Template;
}
