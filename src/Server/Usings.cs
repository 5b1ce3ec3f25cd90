global using Engine;
global using Korvanta.Data;
global using Korvanta.GameServer;
global using Korvanta.Server.Protocol;
