using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Mirelglow.Backend;

/// <summary>Puts a server on a port.</summary>
static class Listener
{
    const int MostConnections = 2000;
    // Statistics travel in the address.
    const int LongestAddress = 64 << 10;

    public static WebApplication Build(GameServer server, string[] urls)
    {
        // An empty builder reads no settings that could open another port, and logs no addresses: they hold devices' ids.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls(urls).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
            kestrel.Limits.MaxRequestLineSize = LongestAddress;
        });
        var application = builder.Build();
        application.Run(context => Serve(server, context));
        return application;
    }

    static async Task Serve(GameServer server, HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var answer = await server.Serve(
            new ServerRequest(request.Path.Value ?? "", request.QueryString.Value ?? "", name => request.Headers[name],
                request.Body, request.ContentLength),
            context.RequestAborted);
        response.StatusCode = (int)answer.Status;
        response.ContentType = answer.ContentType;
        response.ContentLength = answer.Body.Length;
        response.Headers[ServerAnswer.SignatureHeader] = answer.Signature;
        await response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }
}
