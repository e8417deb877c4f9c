namespace Misc.EconomyInfrastructure;

public class PriceCondition
{
    public Currency Currency;
    public Condition ConditionWithNextPrice;

    /// <summary>Returns the text to show between two prices.</summary>
    public static string GetConditionString(Condition condition) => condition switch
    {
        Condition.None => "None",
        Condition.Or => "/",
        _ => throw new ArgumentOutOfRangeException(nameof(condition)),
    };
}
