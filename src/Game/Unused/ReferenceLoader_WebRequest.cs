namespace Mirevale.Unused;

/// <summary>Takes the reference files from below an address.</summary>
public class ReferenceLoader_WebRequest(string basePath) : IReferenceLoader
{
    public async Task<string> LoadFile(string path)
    {
        string address = $"{basePath}/{path}";
        WebAnswer answer = await Web.Send(new() { Address = address });
        return answer.IsSuccess ? answer.Text : throw new HttpRequestException($"Can't load file '{address}'! {answer.Error}");
    }
}
