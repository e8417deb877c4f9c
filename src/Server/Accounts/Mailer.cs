using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Mirevale.Server.Core;

namespace Mirevale.Server.Accounts;

/// <summary>Emails sign-in codes. If no mail server is configured, prints them to the console for the host to pass on.</summary>
public sealed class Mailer(ServerFolder folder, ILogger<Mailer> log)
{
    const int ImplicitTlsPort = 465;   // the port for connections that use TLS from the start instead of STARTTLS

    static readonly LocalizedTexts<VerificationEmailText> Texts = new("Letters.json");

    /// <summary>How long to wait for the mail server. Must be shorter than the game's own timeout, so slower emails are assumed to have been sent.</summary>
    static readonly TimeSpan SendTimeout = TimeSpan.FromSeconds(4);

    readonly MailSettings _settings = folder.Settings.Mail;

    bool HasMail => _settings.Host != "";

    /// <summary>Returns a hint to show while the player waits for the code, or an empty string if it arrives by email.</summary>
    public string GetHint(string? language) => HasMail ? "" : Texts.Get(language).AskTheHost;

    public async Task<bool> TrySend(string address, string? language, string code)
    {
        VerificationEmailText text = Texts.Get(language);
        string server = GetServerName(text);
        string Fill(string template) => template.Replace("{Code}", code).Replace("{Server}", server);
        if (!HasMail)
        {
            Console.WriteLine($"\nTo {address}: {Fill(text.Subject)}\n");
            return true;
        }
        Task<bool> delivery = Deliver(address, Fill(text.Subject), Fill(text.Body));
        return await Task.WhenAny(delivery, Task.Delay(SendTimeout, TimeProvider.System)) != delivery || await delivery;
    }

    /// <summary>Returns a name by which players recognise the server. Ignores the address in the request, because another server may have sent it to obtain its visitor's code.</summary>
    string GetServerName(VerificationEmailText text) =>
        folder.Settings.PublicUrl != "" ? new Uri(folder.Settings.PublicUrl).Authority
        : HasMail ? text.SendersServer.Replace("{Sender}", _settings.From)
        : text.MyServer;

    async Task<bool> Deliver(string address, string subject, string body)
    {
        try
        {
            var message = new MimeMessage { Subject = subject, Body = new TextPart("plain") { Text = body } };
            message.From.Add(MailboxAddress.Parse(_settings.From));
            message.To.Add(MailboxAddress.Parse(address));
            using var client = new SmtpClient();
            await client.ConnectAsync(_settings.Host, _settings.Port, _settings.User == "" || _settings.Port == ImplicitTlsPort ? SecureSocketOptions.Auto : SecureSocketOptions.StartTls);   // never send the password unencrypted
            if (_settings.User != "")
                await client.AuthenticateAsync(_settings.User, _settings.Password);
            await client.SendAsync(message);
            await client.DisconnectAsync(quit: true);
            return true;
        }
        catch (Exception e)   // whatever the cause, all the host can do is check the settings
        {
            log.LogWarning("Sending an email failed: {Error}", e.Message.Replace(address, "…"));
            return false;
        }
    }
}
