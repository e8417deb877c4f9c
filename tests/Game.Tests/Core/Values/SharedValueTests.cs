namespace Mirevale.Tests.Core.Values;

public class SharedValueTests
{
    class Fan : DataAsset
    {
        public ValueRef<float> Force = new();
    }

    [Fact]
    public void Values_can_be_stored_directly_or_in_a_shared_file()
    {
        Loop.Begin();
        using var folder = new ContentFolder
        {
            ["Wind"] = """{ "type": "ValueSO_Float", "Value": 7 }""",
            ["Own"] = """{ "type": "Fan", "Force": { "Value": 3 } }""",
            ["Shared"] = """{ "type": "Fan", "Force": { "ReferenceType": "DataAsset", "ValueSO": "Wind", "Value": 3 } }""",
            ["Empty"] = """{ "type": "Fan", "Force": { "ReferenceType": "DataAsset", "Value": 3 } }""",
        };

        Assert.Equal([3, 7, 0], new[] { "Own", "Shared", "Empty" }.Select(path => Assets.Get<Fan>(path)!.Force.Value));
        Assets.Get<ValueSO_Float>("Wind")!.Value = 8;
        Assert.Equal(8, Assets.Get<Fan>("Shared")!.Force.Value);
    }
}
