namespace Mirevale.Unused;

/// <summary>Lets <see cref="References"/> load its lists from a web server.</summary>
public class ReferenceLoader_WebRequest(string basePath) : IReferenceLoader
{
    public async Task<string> LoadFile(string path)
    {
        string address = $"{basePath}/{path}";
        WebResponse response = await Web.Send(new() { Address = address });
        return response.IsSuccess ? response.Text : throw new HttpRequestException($"Can't load file '{address}'! {response.Error}");
    }
}
