namespace Mirevale.Ui.Text;

/// <summary>Marks a static property that lists localisation keys without their prefix. Needed for keys built in code, which the content check can't find.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class GeneratedTextKeysAttribute(string prefix) : Attribute
{
    public string Prefix => prefix;
}
