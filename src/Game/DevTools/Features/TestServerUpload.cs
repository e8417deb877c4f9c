using System.Net.Http.Headers;
using Mirevale.Data;
using Mirevale.Maps.Storage;

namespace Mirevale.DevTools.Features;

/// <summary>Tries to upload a map without logging in, which our servers refuse.</summary>
public class TestServerUpload : ServerTest
{
    public string Asset = "";   // the map template to upload

    async Task<string> Upload()
    {
        using var map = new ByteArrayContent(MapTemplates.CreatePackage(Asset)) { Headers = { ContentType = new MediaTypeHeaderValue("application/zip") } };
        using var args = new StringContent(JsonUtils.Serializer.Serialize(new MapModel(Guid.NewGuid()).Meta));
        using var form = new MultipartFormDataContent { { map, "file", "MyMap.zip" }, { args, "args" } };
        WebResponse response = await Web.Send(new() { Method = "POST", Address = Url, Headers = { ["Content-Type"] = $"{form.Headers.ContentType}" }, Body = await form.ReadAsByteArrayAsync() });
        return response.IsSuccess ? "Upload successful" : $"{response.Status} {response.Error}";
    }

    [Template("DevTools/Features/TestServerUpload")]
    static SceneObject Build()
    {
        var test = new TestServerUpload();
        return test.CreateCard([], test.CreateButton("POST map", test.Upload));
    }
}
