using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Velmor.Server.Common;

namespace Velmor.Server.Hosting;

/// <summary>The certificate that the settings name, or else one of the server's own, which stays the same from start to start.</summary>
static class ServerCertificate
{
    static readonly DateTimeOffset End = new(2100, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static X509Certificate2 Load(ServerOptions options)
    {
        if (options.Certificate.Length > 0)
        {
            var given = Read(options.Certificate, options.CertificatePassword, "can't be opened: please check the file and its password");
            // Games would only say that the server can't be reached.
            if (given.NotAfter > DateTime.Now) return given;
            throw new IOException($"{options.Certificate} has run out: please renew it and give the guests the new line");
        }
        var file = Path.Combine(options.Data, "certificate.pfx");
        if (!File.Exists(file)) Make(file);
        return Read(file, null, "is damaged: please put a copy of it in its place, or remove it and give the guests the new line");
    }

    static X509Certificate2 Read(string file, string? password, string complaint)
    {
        try
        {
            return X509CertificateLoader.LoadPkcs12FromFile(file, password);
        }
        catch (CryptographicException e)
        {
            throw new IOException($"{file} {complaint}", e);
        }
    }

    // Guests know it by its thumbprint, so it needs neither a host's name nor anybody's signature. Nor do its dates depend on the clock,
    // which may be years behind when a server first starts: guests would find it expired for good.
    static void Make(string file)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var certificate = new CertificateRequest("CN=Velmor", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, End);
        using (var stream = OwnersOnly.Open(file + ".new", FileMode.Create, FileAccess.Write))
            stream.Write(certificate.Export(X509ContentType.Pkcs12));
        File.Move(file + ".new", file, overwrite: true);
    }
}
