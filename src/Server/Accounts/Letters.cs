using MailKit;
using MailKit.Net.Smtp;
using MimeKit;
using Mirevale.Server.House;
using Newtonsoft.Json;

namespace Mirevale.Server.Accounts;

/// <summary>Sends letters with codes. Where no mail is set up, the host reads them in the server's window and passes them on.</summary>
public sealed class Letters(ServerFolder folder, ILogger<Letters> log)
{
    const string English = "en";

    static readonly Dictionary<string, LetterText> Texts = JsonConvert.DeserializeObject<Dictionary<string, LetterText>>(Packaged.Find("Letters.json")!)!;

    readonly MailSettings _mail = folder.Settings.Mail;

    bool HasMail => _mail.Host != "";

    /// <summary>What the player reads while he waits; empty if the letter lies where letters lie.</summary>
    public string WhereToLook(string? language) => HasMail ? "" : In(language).AskTheHost;

    public async Task<bool> TrySend(string address, string? language, string code, CancellationToken end)
    {
        LetterText text = In(language);
        string subject = text.Subject.Replace("{Code}", code), body = text.Body.Replace("{Code}", code);
        if (!HasMail)
        {
            Console.WriteLine($"\nTo {address}: {subject}\n");
            return true;
        }
        try
        {
            var letter = new MimeMessage { Subject = subject, Body = new TextPart("plain") { Text = body } };
            letter.From.Add(MailboxAddress.Parse(_mail.From));
            letter.To.Add(MailboxAddress.Parse(address));
            using var post = new SmtpClient();
            await post.ConnectAsync(_mail.Host, _mail.Port, cancellationToken: end);
            if (_mail.User != "")
                await post.AuthenticateAsync(_mail.User, _mail.Password, end);
            await post.SendAsync(letter, end);
            await post.DisconnectAsync(quit: true, end);
            return true;
        }
        catch (Exception e) when (e is IOException or ProtocolException or CommandException or FormatException or System.Net.Sockets.SocketException or System.Security.Authentication.AuthenticationException)
        {
            log.LogWarning("A letter could not be sent: {Problem}", e.Message);
            return false;
        }
    }

    static LetterText In(string? language) => Texts.GetValueOrDefault(language ?? English) ?? Texts[English];
}
