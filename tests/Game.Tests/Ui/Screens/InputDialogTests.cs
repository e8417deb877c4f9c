using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Selection;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Screens;

/// <summary>Tests the dialogs in which players choose an option or enter a text.</summary>
public class InputDialogTests
{
    [Theory]
    [InlineData(1, 1, "B", "ACC", "C")]
    [InlineData(2, 2, "", "ABC", "BC")]
    [InlineData(2, 3, "C", "AB", "CAB")]
    [InlineData(2, 2, "", "ABB", null)]
    [InlineData(0, 1, "A", "A", "")]
    public void The_number_of_selected_options_is_limited(int min, int max, string chosen, string pressed, string? confirmed)
    {
        using Play play = Menu.Open();
        List<BasicOption> options = [.. "ABC".Select(name => new BasicOption { LocalizedName = $"Option {name}", Id = $"{name}" })];
        string? answer = null;
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Options = [.. options],
            DefaultOptions = [.. options.Where(option => chosen.Contains(option.Id))],
            MinSelected = min,
            MaxSelected = max,
            OnConfirmEvent = selected => answer = string.Concat(selected.Cast<BasicOption>().Select(option => option.Id)),
        });
        play.Wait(0.5);
        foreach (char name in pressed)
        {
            play.Tap($"Option {name}");
            play.Wait(0.5);   // long enough not to count as a double-click
        }
        if (confirmed == null)
            Assert.Throws<PlayFailedException>(() => play.Tap("OK"));
        else
            play.Tap("OK");
        Assert.Equal(confirmed, answer);
    }

    [Fact]
    public void Options_can_be_chosen_with_the_keyboard()
    {
        using Play play = Menu.Open();
        string? answer = null;
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Options = [.. "ABCDE".Select(static name => new BasicOption { Id = $"{name}" })],
            OnConfirmEvent = selected => answer = ((BasicOption)selected[0]).Id,
        });
        play.Wait(0.5);
        foreach (Key key in new[] { Key.Left, Key.Left, Key.Right, Key.Down, Key.Down, Key.Left, Key.Space })
            play.Hold(key, 0.1);
        Assert.Equal("D", answer);
    }

    [Fact]
    public void Texts_can_be_entered_with_the_keyboard()
    {
        using Play play = Menu.Open();
        List<string?> confirmed = [];
        var screen = (EnterTextScreen)ScreenManager.inst.Create(new EnterTextScreenData { Validator = new TextValidator_Strict(), ResultCallback = result => confirmed.Add(result.Value) })!;
        play.Wait(0.5);

        foreach ((string input, bool hasError) in (ReadOnlySpan<(string, bool)>)[("", false), ("An", true), ("na", false)])
        {
            play.Type(input);
            Assert.Equal(hasError, screen.StatusText.Text != "");
            play.Hold(Key.Enter, 0.1);
        }

        Assert.Equal(["Anna"], confirmed);
        Assert.False(Input.IsTyping);
    }

    [Fact]
    public void Texts_are_validated_while_typing_and_on_confirmation()
    {
        using Play play = Menu.Open();
        List<string?> checkedTexts = [], confirmed = [];
        var answer = new TaskCompletionSource<EnterTextScreenData.ValidateInputExternalResult>();
        var screen = (EnterTextScreen)ScreenManager.inst.Create(new EnterTextScreenData
        {
            DefaultValue = "Ann",
            Validator = new TextValidator_Strict(),
            ResultCallback = result => confirmed.Add(result.Value),
            ValidateFunction = text =>
            {
                checkedTexts.Add(text.Value);
                return answer.Task;
            },
        })!;
        play.Wait(0.5);
        Assert.Throws<PlayFailedException>(() => play.Tap("OK"));
        play.Type("A");   // replaces the selected text
        Assert.Equal("A", screen.InputField.Text);
        play.Type("nn");
        play.Tap("field");
        play.Type("a");

        play.Tap("OK");
        play.Tap("OK");
        Assert.Throws<PlayFailedException>(() => play.Tap("field"));
        play.Type("lost");
        Assert.Equal("Anna", screen.InputField.Text);
        Complete(task => task.SetResult(new() { Message = "Taken" }));
        Assert.Equal("Taken", screen.StatusText.Text);
        play.Tap("OK");   // to try again
        Complete(task => task.SetResult(new() { Message = "Taken" }));

        play.Tap("field");
        play.Type("b");
        play.AllowError("No connection");
        play.Tap("OK");
        Complete(task => task.SetException(new IOException("No connection")));
        Assert.Equal(MFormat.UnknownErrorLocalized, screen.StatusText.Text);

        play.Tap("field");
        play.Type("c");
        play.Tap("OK");
        Complete(task => task.SetResult(new() { Success = true }));
        Assert.Equal(["Anna", "Anna", "Annab", "Annabc"], checkedTexts);
        Assert.Equal(["Annabc"], confirmed);
        Assert.False(screen.IsOpen);

        void Complete(Action<TaskCompletionSource<EnterTextScreenData.ValidateInputExternalResult>> complete)
        {
            var completion = answer;
            answer = new();
            complete(completion);
            play.Frames(2);
        }
    }
}
