namespace Mirevale.Ui.Text;

/// <summary>Marks a static property that lists text keys without their prefix. Needed for keys put together in code, because the content check can't find them.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class GeneratedTextKeysAttribute(string prefix) : Attribute
{
    public string Prefix => prefix;
}
