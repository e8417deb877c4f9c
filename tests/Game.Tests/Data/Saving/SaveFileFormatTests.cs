using Mirevale.Data.Saving;

namespace Mirevale.Tests.Data.Saving;

public class SaveFileFormatTests
{
    const string Scrambled = "/BqA8y39Bbn1hQ==";   // {"a":"é"}

    [Theory]
    [InlineData("TAGS_START\nFORMAT_VERSION:1\nENCRYPTED:0\nTAGS_END\n{}", "{}", false, 0)]
    [InlineData("TAGS_START\r\nFORMAT_VERSION:2\rENCRYPTED:0\nTAGS_END\r\n{\r\n}\n", "{\r\n}\n", false, 0)]
    [InlineData("ENCRYPTED: +1 \nTAGS_END\n" + Scrambled, "{\"a\":\"é\"}", true, 0)]
    [InlineData("ENCRYPTED:true\nTAGS_END\n{}", "{}", false, 0)]
    [InlineData("ENCRYPTED:1\nTAGS_END\n{}", "", true, 1)]
    [InlineData("FORMAT_VERSION:one\nTAGS_END\n{}", "{}", false, 1)]
    [InlineData("TAGS_START:\nENCRYPTED:0:1\nENCRYPTED:1\ntags_end\nTAGS_END\n{}\nTAGS_END\n", "{}\nTAGS_END\n", false, 2)]
    [InlineData("{\n\"a\":1\n}", "", false, 2)]
    [InlineData("TAGS_START\nTAGS_", "", false, 1)]
    [InlineData("", "", false, 0)]
    public void The_header_determines_how_a_save_is_read(string text, string json, bool wasEncrypted, int errors)
    {
        using var lines = new EngineLogRecorder();

        DecryptSaveFileResult result = DataManager.Decrypt(text, new EngineLogger("Test"));

        Assert.Equal((json, wasEncrypted, errors), (result.JsonString, result.WasEncrypted, lines.Errors.Count));
    }
}
