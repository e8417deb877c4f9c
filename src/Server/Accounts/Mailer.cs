using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Mirevale.Server.House;

namespace Mirevale.Server.Accounts;

/// <summary>Sends letters with codes. Where no mail is set up, the host reads them in the server's window and passes them on.</summary>
public sealed class Mailer(ServerFolder folder, ILogger<Mailer> log)
{
    /// <summary>Where mail servers speak TLS from the first word.</summary>
    const int ImplicitTlsPort = 465;

    static readonly Localized<CodeEmailText> Texts = new("Letters.json");

    /// <summary>Games don't wait longer for an answer. A letter that takes its time is on its way all the same.</summary>
    static readonly TimeSpan SendTimeout = TimeSpan.FromSeconds(4);

    readonly MailSettings _mail = folder.Settings.Mail;

    bool HasMail => _mail.Host != "";

    /// <summary>What the player reads while he waits; empty if the letter lies where letters lie.</summary>
    public string GetHint(string? language) => HasMail ? "" : Texts.Get(language).AskTheHost;

    public async Task<bool> TrySend(string address, string? language, string code)
    {
        CodeEmailText text = Texts.Get(language);
        string subject = text.Subject.Replace("{Code}", code), body = text.Body.Replace("{Code}", code);
        if (!HasMail)
        {
            Console.WriteLine($"\nTo {address}: {subject}\n");
            return true;
        }
        Task<bool> sent = Deliver(address, subject, body);
        return await Task.WhenAny(sent, Task.Delay(SendTimeout, TimeProvider.System)) != sent || await sent;
    }

    async Task<bool> Deliver(string address, string subject, string body)
    {
        try
        {
            var message = new MimeMessage { Subject = subject, Body = new TextPart("plain") { Text = body } };
            message.From.Add(MailboxAddress.Parse(_mail.From));
            message.To.Add(MailboxAddress.Parse(address));
            using var client = new SmtpClient();
            await client.ConnectAsync(_mail.Host, _mail.Port, _mail.User == "" || _mail.Port == ImplicitTlsPort ? SecureSocketOptions.Auto : SecureSocketOptions.StartTls);   // no password over an open line
            if (_mail.User != "")
                await client.AuthenticateAsync(_mail.User, _mail.Password);
            await client.SendAsync(message);
            await client.DisconnectAsync(quit: true);
            return true;
        }
        catch (Exception e)   // whatever it was, the host can only look at his settings
        {
            log.LogWarning("A letter could not be sent: {Problem}", e.Message.Replace(address, "…"));
            return false;
        }
    }
}
