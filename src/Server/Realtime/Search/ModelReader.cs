using Velmor.Net.Client.Core;

namespace Velmor.Server.Realtime.Search;

/// <summary>Answers what clients ask about models of one kind: for one of them, for their number, and for a page of them.</summary>
static class ModelReader
{
    /// <param name="models">Those that a client may know of.</param>
    /// <param name="sizeOfProperties">The bytes of a model that aren't bounded.</param>
    public static void Register<M>(
        RequestServer server, Func<ClientConnection, IEnumerable<M>> models, Func<M, long> primaryKey, Func<M, long> sizeOfProperties)
        where M : class
    {
        server.On<GetMessage<M>>((client, request) => client.Answer(request, new GetResponse<M>
        {
            model = models(client).FirstOrDefault(model => primaryKey(model) == request.primaryKey),
        }));
        server.On<GetCountMessage<M>>((client, request) => client.Answer(request, new GetCountResponse<M>
        {
            count = new ModelSearch(client, server).FindAll(request.condition, models(client)).Count,
        }));
        server.On<SearchMessage<M>>((client, request) => client.Answer(request, new SearchResponse<M>
        {
            modelCollection = new ModelSearch(client, server).FindPage(request, models(client), primaryKey, sizeOfProperties),
        }));
    }
}
