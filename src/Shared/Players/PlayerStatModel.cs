namespace Tolvar.Shared;

public class PlayerStatModel
{
    public string Id;
    public long Value;

    public PlayerStatModel()
    {
    }

    public PlayerStatModel(string id, long value)
    {
        Id = id;
        Value = value;
    }
}
