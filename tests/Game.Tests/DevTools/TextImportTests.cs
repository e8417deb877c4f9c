using MiniExcelLibs;
using Mirevale.DevTools;

namespace Mirevale.Tests.DevTools;

public class TextImportTests
{
    [Fact]
    public void Import_updates_existing_files_and_keeps_all_other_texts()
    {
        using var content = new ContentFolder();
        content["Localization/LocalizationRegistry"] = """{ "LanguageCodes": ["en", "de"] }""";
        content["Localization/Texts/en/Signs"] = """{ "Exit": "Exit", "Pull": "Pull", "Push": "Push" }""";
        content["Localization/Texts/de/Signs"] = """{ "Exit": "Ausgang", "Pull": "Ziehen" }""";
        string folder = Path.Combine(Assets.Root, "Localization");
        string?[][] rows =
        [
            ["for version 2"],
            ["key", "remark", "de", "fr"],
            ["Pull", "on a door", "Zieh!", "Tirez"],
            ["Exit", null, null, "Sortie \"A\"\\nà gauche"],
            [],
            ["Push", null, "Drücken"],
            ["Age", null, "12"],
        ];
        using var sheet = new MemoryStream();
        sheet.SaveAs(rows.Select(static row => Enumerable.Range(0, 4).ToDictionary(static column => $"{column}", row.ElementAtOrDefault)), printHeader: false, sheetName: "Localization");

        TextImport.Write(TextImport.ParseXLSX(sheet.ToArray()), folder);

        string ReadFile(string file) => File.ReadAllText(Path.Combine(folder, file + ".json"));
        Assert.Equal("{ \"LanguageCodes\": [\"en\", \"de\", \"fr\"] }\n", ReadFile("LocalizationRegistry"));
        Assert.Equal("""{ "Exit": "Exit", "Pull": "Pull", "Push": "Push" }""", ReadFile("Texts/en/Signs"));
        Assert.Equal("{\n  \"Exit\": \"Ausgang\",\n  \"Pull\": \"Zieh!\",\n  \"Push\": \"Drücken\"\n}\n", ReadFile("Texts/de/Signs"));
        Assert.Equal("{\n  \"Pull\": \"Tirez\",\n  \"Exit\": \"Sortie \\\"A\\\"\\\\nà gauche\"\n}\n", ReadFile("Texts/fr/Signs"));
        Assert.Equal("{ \"Age\": \"12\" }\n", ReadFile("Texts/de/New"));
    }
}
