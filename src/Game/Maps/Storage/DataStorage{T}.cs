namespace Mirevale.Maps.Storage;

public abstract class DataStorage<T>(T value, string folderPath, string fileName, string fileExtension) : DataStorageBase(folderPath, fileName, fileExtension)
{
    /// <summary>The same object as in the map's <see cref="MapModel"/>. It's never replaced.</summary>
    public T Value => value;
}
