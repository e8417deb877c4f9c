using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Mirevale.Server.House;

namespace Mirevale.Server.Accounts;

/// <summary>Sends letters with codes. Where no mail is set up, the host reads them in the server's window and passes them on.</summary>
public sealed class Letters(ServerFolder folder, ILogger<Letters> log)
{
    /// <summary>Where mail servers speak TLS from the first word.</summary>
    const int SafePort = 465;

    static readonly Translated<LetterText> Texts = new("Letters.json");

    /// <summary>Games don't wait longer for an answer. A letter that takes its time is on its way all the same.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(4);

    readonly MailSettings _mail = folder.Settings.Mail;

    bool HasMail => _mail.Host != "";

    /// <summary>What the player reads while he waits; empty if the letter lies where letters lie.</summary>
    public string WhereToLook(string? language) => HasMail ? "" : Texts.In(language).AskTheHost;

    public async Task<bool> TrySend(string address, string? language, string code)
    {
        LetterText text = Texts.In(language);
        string subject = text.Subject.Replace("{Code}", code), body = text.Body.Replace("{Code}", code);
        if (!HasMail)
        {
            Console.WriteLine($"\nTo {address}: {subject}\n");
            return true;
        }
        Task<bool> sent = Deliver(address, subject, body);
        return await Task.WhenAny(sent, Task.Delay(Patience, TimeProvider.System)) != sent || await sent;
    }

    async Task<bool> Deliver(string address, string subject, string body)
    {
        try
        {
            var letter = new MimeMessage { Subject = subject, Body = new TextPart("plain") { Text = body } };
            letter.From.Add(MailboxAddress.Parse(_mail.From));
            letter.To.Add(MailboxAddress.Parse(address));
            using var post = new SmtpClient();
            await post.ConnectAsync(_mail.Host, _mail.Port, _mail.User == "" || _mail.Port == SafePort ? SecureSocketOptions.Auto : SecureSocketOptions.StartTls);   // no password over an open line
            if (_mail.User != "")
                await post.AuthenticateAsync(_mail.User, _mail.Password);
            await post.SendAsync(letter);
            await post.DisconnectAsync(quit: true);
            return true;
        }
        catch (Exception e)   // whatever it was, the host can only look at his settings
        {
            log.LogWarning("A letter could not be sent: {Problem}", e.Message.Replace(address, "…"));
            return false;
        }
    }
}
