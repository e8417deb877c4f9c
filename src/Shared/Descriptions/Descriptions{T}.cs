namespace Tolvar.Shared;

public class Descriptions<T> : List<T> where T : IIdentified
{
    public T? Get(string id) => Find(description => description.Id == id);
}
