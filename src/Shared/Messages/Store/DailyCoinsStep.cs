namespace Tolvar.Shared;

public class DailyCoinsStep
{
    public int Amount;

    /// <summary>The template that displays the step.</summary>
    public string? Template;
}
